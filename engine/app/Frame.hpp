#pragma once

namespace engine {

// Runs one frame that took this long, in the order that everything relies on. The application calls it in a loop, tests
// call it with the time they want.
void RunFrame(double realSeconds);

// Ends all objects, routines and clocks, as after a start of the program.
void ResetEngine();

}
