#pragma once
#include <functional>

namespace host {

// A placeholder over the whole screen that counts down. Done hears whether it was seen to its end; the player may close it
// before.
void ShowAdvert(int seconds, std::function<void(bool seen)> done);

}
