#pragma once
#include <functional>

namespace host {

// A full-screen placeholder that counts down. The player may close it early; done is told whether it was watched.
void ShowAdvert(int seconds, std::function<void(bool seen)> done);

}
