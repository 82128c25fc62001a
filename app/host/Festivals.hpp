#pragma once
#include <string>

namespace host {

// The game's table of activities, with the festival's dates moved: one festival follows another, so that there is
// always one that is running or announced. "" until a game has its tables.
std::string TableOfActivities();

}
