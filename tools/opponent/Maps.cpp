#include "tools/opponent/Maps.hpp"
#include "engine/base/Random.hpp"
#include "engine/data/Files.hpp"
#include "engine/data/Json.hpp"
#include <algorithm>

using namespace Proj_vekt;

namespace {

constexpr int FirstMap = 1001, MapCount = 24;

std::vector<Map> Maps(bool ofTest) {
    std::vector<Map> maps;
    for (int i = 0; i < MapCount; ++i) {
        if ((i % 3 == 2) != ofTest) continue;
        const std::string path = "content/towers/levels/Level_" + std::to_string(FirstMap + i) + ".Json";
        if (!engine::FromJson(engine::ReadTextFile(path), maps.emplace_back()))
            throw engine::Error("Unreadable: " + path);
    }
    return maps;
}

}

std::vector<Map> TrainingMaps() { return Maps(false); }
std::vector<Map> TestMaps() { return Maps(true); }

Map RandomMap() {
    constexpr int Near = 60, Far = 390, Side = 80, Room = 55; // hundredths
    auto range = [](int from, int to) { return engine::TheRandom().Range(from, to); };
    const int pairs = range(3, 7), homes = range(0, 4) ? 1 : 2;
    Map map;
    for (int tries = 0; tries < 1000 && static_cast<int>(map.StarInfoCfgs.size()) < 2 * pairs; ++tries) {
        const bool isHome = static_cast<int>(map.StarInfoCfgs.size()) < 2 * homes;
        StarInfoCfg tower;
        tower.pos = {range(-Side, Side + 1), 0, range(Near, (Near + Far) / 2)};
        tower.CampID = isHome ? 1 : 0;
        tower.StartScore = isHome ? range(9, 20) : range(3, 25);
        tower.ShipID = isHome || range(0, 3) ? 1 : range(2, 5);
        StarInfoCfg other = tower;
        other.pos = {-tower.pos.x, 0, Near + Far - tower.pos.z};
        other.CampID = isHome ? 2 : 0;
        auto touches = [&](const StarInfoCfg& a, const StarInfoCfg& b) {
            return Distance(a.Position(), b.Position()) * 100 < Room;
        };
        if (touches(tower, other) || std::ranges::any_of(map.StarInfoCfgs, [&](const StarInfoCfg& each) {
                return touches(each, tower) || touches(each, other);
            }))
            continue;
        map.StarInfoCfgs.push_back(tower);
        map.StarInfoCfgs.push_back(other);
    }
    return map;
}
