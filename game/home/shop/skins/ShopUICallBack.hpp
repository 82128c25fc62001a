#pragma once
#include "game/base/GameModule.hpp"
#include "game/home/shop/skins/ShopUI.hpp"

namespace Proj_vekt {

// An animation clip that leads out of the shop calls this when it ends.
class ShopUICallBack : public Component {
public:
    void AnimationCall() {
        if (Ref<UI::MainMenu::ShopUI> shop = GameModule::UI().GetUI<UI::MainMenu::ShopUI>()) shop->SetShopUIFalse();
    }

private:
    BOOST_DESCRIBE_CLASS(ShopUICallBack, (Component), (AnimationCall), (), ())
};

}
