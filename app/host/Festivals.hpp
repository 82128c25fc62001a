#pragma once
#include <string>

namespace host {

// The game's table of activities with the festival's dates moved on: one follows the other, so that there is always one
// that runs or is announced. "" while no game has its tables.
std::string TableOfActivities();

}
