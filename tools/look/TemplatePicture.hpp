#pragma once
#include "engine/assets/Png.hpp"

// Draws a template of the built content as it looks on a screen of this size, without a display.
//
// The content is the folder "streaming" that the build makes; the path is what the code asks for, "UI/MainMenu/TipUI".
engine::Picture DrawTemplate(const std::string& streaming, const std::string& path, int width, int height);
