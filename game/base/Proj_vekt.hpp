#pragma once
#include "framework/core/GameFramework.hpp"

// The main game. Save files, tables and templates contain the name of this namespace.
namespace Proj_vekt {
using namespace GameFramework;
}
