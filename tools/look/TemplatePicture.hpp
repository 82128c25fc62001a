#pragma once
#include "engine/scene/SceneObject.hpp"
#include <string>

// Shows a template of the built content on a screen of this size, without a display, and returns it.
//
// The content is the folder "streaming" that the build makes; the path is what the code asks for, "UI/MainMenu/TipUI"; the
// language is a column of the language table.
engine::Ref<engine::SceneObject> ShowTemplate(const std::string& streaming, const std::string& path, int width,
                                              int height, const std::string& language = "en");
