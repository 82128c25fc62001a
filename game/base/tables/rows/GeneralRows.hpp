#pragma once
#include "framework/ui/Lang.hpp"
#include "game/base/Proj_vekt.hpp"
#include <vector>

namespace Proj_vekt {

struct GlobalValueConfig {
    int id = 0;
    std::string Content1;
    // Unused.
    int Value1 = 0, Value2 = 0, EffectID = 0;
    std::string ValueName, Content2, Content3;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(GlobalValueConfig, (), (id, ValueName, Value1, Content1, Value2, Content2, EffectID, Content3))

struct EntityModelConfig {
    int id = 0;
    std::string AssetName;
    int PathEnum = 0;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(EntityModelConfig, (), (id, AssetName, PathEnum))

// Other assets to load before the first battle.
struct OtherResConfig {
    std::string AssetName;
    int PathEnum = 0;
    const std::string& UniqueID() const { return AssetName; }
};
BOOST_DESCRIBE_STRUCT(OtherResConfig, (), (AssetName, PathEnum))

struct EffectConfig {
    int id = 0, type = 0;
    std::string res;
    double duration = 0;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(EffectConfig, (), (id, type, res, duration))

struct MenuTabConfig {
    int id = 0;
    bool isActive = false;
    std::string icon;
    Lang title;
    std::string uiName;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(MenuTabConfig, (), (id, isActive, icon, title, uiName))

struct UIMonitorConfigConfig {
    int id = 0, nodeId = 0;
    std::vector<double> offect, scale;
    std::vector<std::string> tipsEvent;
    std::string hintStyle;
    int hintType = 0;
    std::string monoType;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(UIMonitorConfigConfig, (), (id, nodeId, offect, scale, tipsEvent, hintStyle, hintType, monoType))

}
