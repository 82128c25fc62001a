#pragma once

namespace engine {

// The drawing step of a frame: fills the draw lists of all cameras and shows them.
void DrawFrame();

}
