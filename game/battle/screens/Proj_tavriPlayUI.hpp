#pragma once
#include "engine/render/SortingLayer.hpp"
#include "engine/ui/Text.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// Shown over the running battle: the level, the diamonds, a boss's health and the numbers above the towers.
// LevelControl opens and closes it; in a duel, PVPController opens it.
class Proj_tavriPlayUI : public BaseUI {
public:
    Proj_tavriPlayUI() : BaseUI(EUINode::UIWindow, EUIAnim::FadeIn) {}

    // Where rewards fly to.
    Ref<engine::Text> DiamondText() const { return Get<engine::Text>("txt_goldNum"); }
    // `args` holds the goods that have changed, or nothing.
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
    // Moves them to another layer, with the glint on their icon.
    void LiftDiamonds(engine::SortingLayer layer, int order);
    void ShowDuel();
    void OnCampChange(const Values&);
    void OnSurrenderClick();
    void OnPauseClick();
    void OnAgainClick();
    void OnGoldfingerClick();
    void OnFastDefeatClick();

    std::vector<Ref<SceneObject>> canvasObjects;
    Vec2 view_; // the size for which the panels were placed
};

}
