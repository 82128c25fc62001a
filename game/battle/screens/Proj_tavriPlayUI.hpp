#pragma once
#include "engine/render/SortingLayer.hpp"
#include "engine/ui/Text.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// What stands over the running battle: the level, the diamonds, a boss's life and the numbers over the towers. The level's
// control opens and closes it.
class Proj_tavriPlayUI : public BaseUI {
public:
    Proj_tavriPlayUI() : BaseUI(EUINode::UIWindow, EUIAnim::FadeIn) {}

    // What rewards fly to.
    Ref<engine::Text> DiamondText() const { return Get<engine::Text>("txt_goldNum"); }
    // With the goods that have changed, or none.
    void RefreshDiamondDisplay(const Values& args);
    // A free panel for the number of a tower, switched on.
    Ref<SceneObject> GetCanvasObj();

private:
    void InitializeLater() override;
    void OpenLater() override;
    void CloseBefore() override;
    void OnDispose() override;
    std::string LevelCaption() const;
    void BindTowerPanels();
    void PlaceTowerPanels();
    void PlaceSign();
    void OnGamePlayState(const Values& args);
    void OnBossHealthChange(const Values& args);
    void OnDiamondInfoClick();
    // Onto another layer, with the glint of their sign.
    void LiftDiamonds(engine::SortingLayer layer, int order);
    void ShowDuel();
    void OnCampChange(const Values&);
    void OnSurrenderClick();
    void OnPauseClick();
    void OnAgainClick();
    void OnGoldfingerClick();
    void OnFastDefeatClick();

    std::vector<Ref<SceneObject>> canvasObjects;
    Vec2 view_; // the size for which they were placed
};

}
