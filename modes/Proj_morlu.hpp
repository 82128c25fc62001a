#pragma once
#include "framework/core/GameFramework.hpp"

// The second game: toys on a grid that merge and fight. Its namespace is part of the data: save files, tables and
// templates contain it.
namespace Proj_morlu {
using namespace GameFramework;
}
