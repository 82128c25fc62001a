#pragma once
#include "tools/content/pictures/Painting.hpp"
#include <string>

namespace content {

// Draws an SVG text so that it fills the whole size. Throws Error if the text isn't an SVG.
Picture DrawSvg(const std::string& svg, int width, int height);

// The width and height that an SVG text gives.
struct SvgSize {
    int width = 0, height = 0;
};
SvgSize MeasureSvg(const std::string& svg);

// An SVG text that shows a PNG. With a size, the SVG gets that one; throws Error if this would distort the picture.
std::string PutIntoSvg(const std::string& png, SvgSize size);

// Lets SVG texts use the font in this file, by its family name.
void AddSvgFont(const std::string& file);

}
