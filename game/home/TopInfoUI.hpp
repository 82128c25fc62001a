#pragma once
#include "engine/ui/Text.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// The bar at the top with the player's profile, diamonds and gold. UIControl shows and hides it.
class TopInfoUI : public BaseUI {
public:
    enum Part { USER = 1, GOLD = 2, DIAMOND = 4, ALL = 7 };

    // Shows only these parts, or all except these.
    void RendererPart(int mask);
    void UnrendererPart(int mask) { RendererPart(ALL & ~mask); }
    void RefreshInfo();
    void RefreshUserInfo();

    // Lifts a part onto another screen's layer, where it can't be tapped; "" puts it back.
    void SetGoldBarlayer(const std::string& layer) { SetLayer(Get("goldInfo"), layer); }
    void SetDiamondBarlayer(const std::string& layer) { SetLayer(Get("diamondInfo"), layer); }
    Ref<Text> GoldText() const { return Get<Text>("txt_goldNum"); }
    Ref<Text> DiamondText() const { return Get<Text>("txt_DiamondNum"); }

private:
    void InitializeComponent() override;
    void OpenLater() override;
    void OnDispose() override;
    void SetLayer(Ref<SceneObject> part, const std::string& layer);
    void OpenShop(bool diamonds);
    void OpenProfile();

    int parts_ = ALL;
    int goldEffectId_ = -1, diamondEffectId_ = -1;
};

}
