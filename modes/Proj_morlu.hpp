#pragma once
#include "framework/core/GameFramework.hpp"

// The second game: toys on a grid that merge and fight. Its namespace is data: save files, tables and templates carry it.
namespace Proj_morlu {
using namespace GameFramework;
}
