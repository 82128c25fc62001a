#pragma once
#include "tools/content/Importer.hpp"

namespace content {

// A list of sprites becomes an atlas with its pages.
void ImportAtlas(Import& import);

// A file that holds one sprite becomes a texture.
void ImportTexture(Import& import);

// So does a painted picture. It gets the size of the recipe that it replaces.
void ImportPng(Import& import);

}
