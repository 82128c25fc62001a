#include "game/home/activities/race/RaceActivity2UI.hpp"
#include "engine/animation/AnimationPlayer.hpp"
#include "engine/animation/Tween.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/EffectID.hpp"
#include "game/home/activities/race/RaceActivityControl.hpp"

namespace Proj_vekt::UI::ActivityMenu {
namespace {

RaceActivityControl& Race() { return RaceActivityControl::I(); }
float Share(int levels) { return static_cast<float>(levels) / static_cast<float>(Race().normalTargetLevel()); }

}

void RaceActivity2UI::InitializeComponent() {
    AddClick(Get<Button>("CloseBtn"), this, &RaceActivity2UI::CloseSelf);
    AddClick(Get<Button>("ActivityStart"), this, &RaceActivity2UI::OnStartLevelClick);
    Get<Text>("CurLv")->SetText(std::to_string(Race().initialLevel()));
    Get<Text>("TargetLv")->SetText(std::to_string(Race().realTargetLevel()));
    Extension::LangSetValue(GameModule::Lang(), Get("TipText"), Race().realTargetLevel());
    racers_ = Race().RefreshAiData();
    for (int row = 0; row < static_cast<int>(racers_.size()); ++row) ShowRacer(row, racers_[row]);
    GameModule::ADHelper().Report_activity_enter(RaceActivityControl::ActivityName, PlayedLevel::CurLevelText());
}

Ref<SceneObject> RaceActivity2UI::Track(int row) const { return Get("PlayerIcon")->Child(row)->Child(1); }
Ref<SceneObject> RaceActivity2UI::Goal(int row) const { return Get("EndPoints")->Child(row)->Find("Effect"); }

void RaceActivity2UI::ShowRacer(int row, const RaceActData& racer) {
    const bool isPlayer = racer.index == 0;
    Ref<SceneObject> who = Get("PlayerIcon")->Child(row)->Child(0);
    Ref<Text> name = who->Child(0)->Get<Text>();
    name->SetText(racer.name);
    name->SetColor(isPlayer ? Color(1, 1, 0, 1) : Color(1, 1, 1, 1));
    SetSprite(who->Child(1)->Get<Image>(), racer.country, "CountryFlag");
    SceneObject& head = Track(row)->GetInTree<AnimationPlayer>()->Node();
    SetSprite(head.Child(0)->Get<Image>(), isPlayer ? "model_blue" : "model_red", "RaceActUI");
    head.Find("Text")->Get<Text>()->SetText(std::to_string(Race().initialLevel() + static_cast<int>(racer.cur_level)));
    Track(row)->Get<Slider>()->SetShare(Share(racer.last_level));
    if (racer.last_level < Race().normalTargetLevel()) return;
    Goal(row)->Child(0)->SetActive(false);
    Goal(row)->Child(1)->SetActive(true);
}

void RaceActivity2UI::OpenLater() {
    for (int row = 0; row < static_cast<int>(racers_.size()); ++row) Run(row, racers_[row]);
}

void RaceActivity2UI::Run(int row, const RaceActData& racer) {
    const int levels = static_cast<int>(racer.cur_level);
    if (racer.last_level >= std::min(Race().normalTargetLevel(), levels)) return;
    Track(row)->GetInTree<AnimationPlayer>()->Play();
    SlideTo(Track(row)->Get<Slider>(), Share(levels), 1).OnDone({this, [this, row] { OnArrived(row); }});
}

void RaceActivity2UI::OnArrived(int row) {
    const RaceActData& racer = racers_[row];
    Track(row)->GetInTree<AnimationPlayer>()->Stop();
    if (racer.cur_level >= Race().normalTargetLevel()) {
        Ref<SceneObject> goal = Goal(row);
        goal->Get<AnimationPlayer>()->Play();
        GameModule::Effect().Show(EffectID::RaceAct3, goal);
        goal->Child(0)->SetActive(false);
        goal->Child(1)->SetActive(true);
    }
    for (RaceActData& each : Race().RefreshAiData())
        if (each.index == racer.index) each.last_level = static_cast<int>(racer.cur_level);
}

void RaceActivity2UI::OnStartLevelClick() {
    LevelControl::I().SetPlaySate(Constant::PlayStateEnum::Enter, false);
    Extension::PlayClick();
    CloseSelf();
}

void RaceActivity2UI::OnDispose() {
    Race().isSettle = true;
    MsgDispatcher::SendMessage(GlobalEventType::CheckUISortAfterStartUIShow);
}

}
