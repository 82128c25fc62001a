#pragma once
#include <boost/describe/enum.hpp>

namespace Proj_vekt {

// Everything the player can own has a goods id. These are gold, diamonds and the tools: single-use versions of the
// commanders' skills.
enum class ToolType {
    None = 0,
    Gold = 1001,
    Diamond = 1002,
    Ice = 2001,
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
    Drug
};
BOOST_DESCRIBE_ENUM(ToolType, None, Gold, Diamond, Ice, Fire, Light, SpeedUp, SpeedDown, Revert, DemonInvasion,
                    BloodPact, BloodThirst, ArrowRain, Rush, Aim, Inspire, AddSoldier, ComeDown, Weak, AllRevert, Drug)

enum class GoodsType { Gold = 1, Diamond, SkillTool, SoldierSkin, SceneSkin, None };
BOOST_DESCRIBE_ENUM(GoodsType, Gold, Diamond, SkillTool, SoldierSkin, SceneSkin, None)

struct ToolExtension {
    static constexpr GoodsType GetGoodsType(int goodsId) {
        if (goodsId == static_cast<int>(ToolType::Gold)) return GoodsType::Gold;
        if (goodsId == static_cast<int>(ToolType::Diamond)) return GoodsType::Diamond;
        if (goodsId > 2000 && goodsId < 3000) return GoodsType::SkillTool;
        if (goodsId >= 100 && goodsId < 400) return GoodsType::SoldierSkin;
        if (goodsId >= 1 && goodsId < 100) return GoodsType::SceneSkin;
        return GoodsType::None;
    }
    static constexpr int SkillToGoodsId(int skillId) { return skillId + 2000; }
};

}
