#pragma once
#include <functional>

namespace engine {

// Runs work on another thread. It touches no engine objects; what it finds goes back to the main thread with Post.
void RunInBackground(std::function<void()> work);

// Off: the work runs within the call. A run with a fixed step does so, that it gives the same result each time.
void SetBackgroundThreads(bool on);
bool HasBackgroundThreads();
// Waits until no work is left or running, for a program that ends.
void FinishBackground();

}
