#pragma once

namespace engine {

// Runs one frame that took this long. Everything relies on the order of its steps. The application calls it in a loop;
// tests call it with the time they want.
void RunFrame(double realSeconds);

// Ends all objects, routines and clocks, as if the program had just started.
void ResetEngine();

}
