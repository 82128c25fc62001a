#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/home/shop/skins/SkinItem.hpp"
#include <array>

namespace Proj_vekt::UI::MainMenu {

// The skins page of the home screen: a tab for each kind of soldier, and one for the battlegrounds. The soldiers stand
// above the tabs, and the player can turn them with a finger (PlayerControl).
class ShopUI : public BaseUI {
public:
    // Call this after giving skins.
    void RefreshSkinStatus();
    void SelectedSceneSkin(int sceneId);
    // Call this before the player leaves the open tab, whose skins are no longer new then.
    void MarkSeen();
    // Returns to the main page.
    void SetShopUIFalse();

private:
    void InitializeComponent() override;
    void VisibleImp(bool visible) override;
    Routine BuildCells();
    template<class Item>
    void AddSkin(std::vector<Own<Item>>& list, const SkinConfig& skin);

    void OnChooseSkin(const Values& args);
    void OnChooseSoldier(const Values& args);
    void OnTabChanged(int tab);
    void OnBack();
    void OnAddGoldVideo(bool watched);

    std::array<std::vector<Own<SkinItem>>, 3> soldierSkins; // by kind - 1
    std::vector<Own<SceneSkinItem>> sceneSkins;
    int openTab_ = 0;
};

}
