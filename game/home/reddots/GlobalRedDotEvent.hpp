#pragma once
#include "engine/scene/Component.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

class RedDotItemBase;

// The checks that templates can use for their red dots.
class GlobalRedDotEvent : public Component {
public:
    // Whether the skin shop has something new: anything at all, soldiers of one kind, or scenes.
    void SkinShopUI_CheckNew(Ref<RedDotItemBase> item);
    void SkinShopUI_BasicSkin_CheckNew(Ref<RedDotItemBase> item);
    void SkinShopUI_DefenseSkin_CheckNew(Ref<RedDotItemBase> item);
    void SkinShopUI_AttackSkin_CheckNew(Ref<RedDotItemBase> item);
    void SkinShopUI_SceneSkin_CheckNew(Ref<RedDotItemBase> item);

private:
    BOOST_DESCRIBE_CLASS(GlobalRedDotEvent, (Component),
                         (SkinShopUI_CheckNew, SkinShopUI_BasicSkin_CheckNew, SkinShopUI_DefenseSkin_CheckNew,
                          SkinShopUI_AttackSkin_CheckNew, SkinShopUI_SceneSkin_CheckNew),
                         (), ())
};

}
