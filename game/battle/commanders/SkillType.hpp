#pragma once
#include "game/base/goods/GoodsType.hpp"

namespace Proj_vekt {

// Three for each commander, in the commanders' order. The numbers are rows of AllSkillConfig.
enum class SkillType {
    None,
    Tree,
    Fire,
    Light,
    SpeedUp,
    SpeedDown,
    Revert,
    DemonInvasion,
    BloodPact,
    BloodThirst,
    ArrowRain,
    Rush,
    Aim,
    Inspire,
    AddSoldier,
    ComeDown,
    Weak,
    AllRevert,
    Drug,
};
BOOST_DESCRIBE_ENUM(SkillType, None, Tree, Fire, Light, SpeedUp, SpeedDown, Revert, DemonInvasion, BloodPact,
                    BloodThirst, ArrowRain, Rush, Aim, Inspire, AddSoldier, ComeDown, Weak, AllRevert, Drug)

struct SkillTypeExtend {
    // The id of the tool that one use costs.
    static int ToTool(SkillType type) { return ToolExtension::SkillToGoodsId(static_cast<int>(type)); }
};

}
