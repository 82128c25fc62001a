#include "game/home/activities/race/RaceActivityWaitUI.hpp"
#include "engine/base/Text.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/home/Proj_tavriStartUI.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/activities/race/RaceActivity2UI.hpp"
#include "game/home/activities/race/RaceActivityControl.hpp"

namespace Proj_vekt::UI::ActivityMenu {

void RaceActivityWaitUI::InitializeComponent() {
    AddClick(Get<Button>("Progress"), this, &RaceActivityWaitUI::OpenProgress);
}

void RaceActivityWaitUI::OpenLater() {
    auto home = UIControl::I().StartUI();
    if (!home || !home->sceneObject) return;
    sceneObject->SetParent(home->sceneObject, KeepPose::Local);
    rectTransform().SetAnchoredPosition({});
}

void RaceActivityWaitUI::Refresh() {
    constexpr int Medals = 3;
    const RaceActivityControl& race = RaceActivityControl::I();
    const std::vector<RaceActData>& racers = RaceActivityControl::I().RefreshAiData();
    Ref<SceneObject> places = Get("PlayerNode");
    for (int place = 0; place < static_cast<int>(racers.size()); ++place) {
        const RaceActData& racer = racers[place];
        Ref<SceneObject> slot = places->Child(places->ChildCount() - 1 - place); // the leader is on the right
        Ref<SceneObject> flag = slot->Child(0)->Child(0);
        SetSprite(flag->Get<Image>(), racer.country, "CountryFlag");
        SetSprite(flag->Child(0)->Get<Image>(), racer.index == 0 ? "blue" : "red", "RaceActUI");
        Ref<SceneObject> medal = flag->Child(1);
        medal->SetActive(place < Medals);
        if (place < Medals) SetSprite(medal->Get<Image>(), Format("point_0{0}", place + 1), "RaceActUI");
        const int levels = std::min(static_cast<int>(racer.cur_level), race.normalTargetLevel());
        slot->Get<Slider>()->SetShare(static_cast<float>(std::max(racer.last_level, levels)) /
                                      static_cast<float>(race.normalTargetLevel()));
    }
}

void RaceActivityWaitUI::OpenProgress() {
    SetVisible(false);
    RaceActivityControl::I().isSettle = false;
    GameModule::UI().Show<RaceActivity2UI>()->CloseAction.Add(this, &RaceActivityWaitUI::OnProgressClosed);
}

void RaceActivityWaitUI::OnProgressClosed() {
    SetVisible(true);
    GameModule::UI().Refresh<RaceActivityWaitUI>();
}

}
