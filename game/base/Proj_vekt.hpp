#pragma once
#include "framework/core/GameFramework.hpp"

// The main game. Its namespace is data: save files, tables and templates carry it.
namespace Proj_vekt {
using namespace GameFramework;
}
