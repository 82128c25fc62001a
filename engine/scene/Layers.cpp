#include "engine/scene/Layers.hpp"
#include <algorithm>
#include <array>

namespace engine {
namespace {
constexpr std::array<std::string_view, 30> Names = {
    "Default",     "TransparentFx", "Ignore Raycast", "",         "Water",    "UI",       "GamePlayer1", "GamePlayer2",
    "GamePlayer3", "GameNPC1",      "GameNPC2",       "GameNPC3", "GameNPC4", "GameNPC5", "Enemy1",      "Enemy2",
    "Enemy3",      "Enemy4",        "Enemy5",         "Scenes1",  "Scenes2",  "Scenes3",  "Scenes4",     "Scenes5",
    "Scenes6",     "Scenes7",       "Scenes8",        "Scenes9",  "Scenes10", "Scenes11"};
}

int LayerNumber(std::string_view name) {
    auto found = std::find(Names.begin(), Names.end(), name);
    return name.empty() || found == Names.end() ? -1 : static_cast<int>(found - Names.begin());
}

int LayerMask(std::string_view name) { return 1 << (LayerNumber(name) & 31); }

}
