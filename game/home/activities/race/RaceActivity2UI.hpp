#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/home/activities/race/RaceDataManager.hpp"

namespace Proj_vekt::UI::ActivityMenu {

// The current race. Each racer runs from where the player last saw them to where they are now.
class RaceActivity2UI : public BaseUI, public ISysBackKeyHandle {
public:
    RaceActivity2UI() : BaseUI(EUINode::UIAlert) {}

private:
    void InitializeComponent() override;
    void OpenLater() override;
    void OnDispose() override;

    void ShowRacer(int row, const RaceActData& racer);
    void Run(int row, const RaceActData& racer);
    void OnArrived(int row);
    Ref<SceneObject> Track(int row) const;
    Ref<SceneObject> Goal(int row) const;
    void OnStartLevelClick();

    std::vector<RaceActData> racers_; // by row
};

}
