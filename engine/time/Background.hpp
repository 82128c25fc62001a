#pragma once
#include <functional>

namespace engine {

// Runs work on another thread. The work must not touch engine objects; it hands its results to the main thread with
// Post.
void RunInBackground(std::function<void()> work);

// If off, work runs within the call. Runs with a fixed step do that, so that they give the same result each time.
void SetBackgroundThreads(bool on);
bool HasBackgroundThreads();
// Waits until no work is left or running, for when the program ends.
void FinishBackground();

}
