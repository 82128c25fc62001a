#include "game/home/arena/SeasonEndTipItem.hpp"
#include "engine/text/Font.hpp"
#include "engine/ui/CanvasGroup.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/AudioDefine.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/tables/rows/ArenaRows.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/home/arena/ArenaAwards.hpp"
#include "game/home/arena/ArenaUI.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

constexpr double CountSeconds = 1.333;

}

void SeasonEndTipItem::InitializeComponent() {
    AddClick(Get<Button>("btnStage1"), this, &SeasonEndTipItem::ShowAward);
    AddClick(Get<Button>("btnStage2"), this, &SeasonEndTipItem::Claim);
    AddClick(Get<Button>("btnStage3"), this, &SeasonEndTipItem::Close);
}

void SeasonEndTipItem::OnDispose() { award_.Kill(); }

void SeasonEndTipItem::Play(ArenaUI& arena) {
    arena_ = &arena;
    season_ = ArenaControl::I().GetSeasonIds().back();
    info_ = ArenaControl::I().GetSeasonAwardInfo(season_);
    award_.Kill();
    StopRoutine(running_);
    arena.ShowTopBar();
    sceneObject->SetActive(true);
    Get("Content1")->SetActive(true);
    for (const char* later : {"Content2", "contentStage1", "btnStage1", "btnStage2", "animStage3"})
        Get(later)->SetActive(false);
    Get<CanvasGroup>("canvasStage22")->SetAlpha(0);
    Get<CanvasGroup>("canvasStage23")->SetAlpha(0);

    auto setSeason = [&](const char* text, const char* key) {
        Get<Text>(text)->SetText(GameModule::Lang().GetFormat(key, season_));
    };
    setSeason("txtStage1Title", "Arena.42");
    setSeason("txtStage2Season", "Arena.35");
    setSeason("txtStage3Season", "Arena.45");
    setSeason("txtStage3Season1", "Arena.35");
    Get<Text>("txtStage3Season2")
        ->SetText(Format(TextRunsFromRight() ? " ← {0}" : " → {0}", ArenaControl::I().Seasons()));
    for (const char* cups : {"txtStage1Cup", "txtStage2Cup"}) Get<Text>(cups)->SetText(std::to_string(info_.cup));
    ArenaAwards::Show(Get("trfAwardContent"), info_.config, "x{0}");
    running_ = StartRoutine(ShowEnd());
}

Routine SeasonEndTipItem::PlayClip(std::string player, std::string clip) {
    Ref<AnimationPlayer> animation = Get<AnimationPlayer>(player);
    animation->Play(clip);
    co_await Until([animation] { return !animation || !animation->IsPlaying(); });
}

Routine SeasonEndTipItem::ShowEnd() {
    co_await PlayClip("animbgStage1", "start");
    Get<AnimationPlayer>("animbgStage1")->Play("loop");
    Get("btnStage1")->SetActive(true);
    Get("contentStage1")->SetActive(true);
}

void SeasonEndTipItem::ShowAward() {
    Extension::PlayClick();
    Get("Content1")->SetActive(false);
    Get("Content2")->SetActive(true);
    Get("Content3")->SetActive(true);
    Get("Content4")->SetActive(false);
    Sequence appear;
    appear.Append(FadeTo(Get<CanvasGroup>("canvasStage22"), 1, 0.4)).Wait(0.5);
    appear.Append(FadeTo(Get<CanvasGroup>("canvasStage23"), 1, 0.4)).Wait(0.5);
    appear.Call({this, [this] { Get("btnStage2")->SetActive(true); }});
    award_ = appear;
}

void SeasonEndTipItem::Claim() {
    Extension::PlayClick();
    Get("btnStage2")->SetActive(false);
    ArenaControl::I().GetSeasonReward(season_, info_.config);
    if (info_.config)
        ArenaAwards::Fly(Get("trfAwardContent"), info_.config->itemId, info_.config->itemCount,
                         {this, &SeasonEndTipItem::ShowStart});
    else
        ShowStart();
}

void SeasonEndTipItem::ShowStart() {
    if (!sceneObject->ActiveSelf()) return; // closed while the goods were flying
    if (arena_) {
        arena_->CloseTopBar();
        arena_->CheckRedDot();
    }
    Get("Content4")->SetActive(true);
    Get("Content3")->SetActive(false);
    running_ = StartRoutine(CountCups());
}

Tween SeasonEndTipItem::Count(int from, int to) {
    Extension::PlayerVoice(AudioDefine::SeasonEnd_scoreAdd);
    Ref<Text> text = Get<Text>("txtStage3Cup");
    return Animate(text, static_cast<float>(from), static_cast<float>(to), CountSeconds,
                   [text](float cups) { text->SetText(std::to_string(static_cast<int>(cups))); })
        .SetEase(Ease::Linear);
}

Routine SeasonEndTipItem::CountCups() {
    Ref<SceneObject> season = Get("txtStage3Season1"), next = Get("txtStage3Season2");
    Get("btnStage3")->SetActive(false);
    next->SetActive(false);
    Get<Text>("txtStage3Cup")->SetText(std::to_string(info_.cup));
    co_await Seconds(1);
    Get("animStage3")->SetActive(true);
    Count(info_.cup, 0);
    co_await PlayClip("animStage3", "animation");
    next->SetActive(true);
    ScaleTo(season, 1.4f, 0.7).SetEase(Ease::InQuart);
    co_await Seconds(0.7);
    season->Get<Text>()->SetText(GameModule::Lang().GetFormat("Arena.35", ArenaControl::I().Seasons()));
    next->SetActive(false);
    co_await Seconds(0.3);
    ScaleTo(season, 1, 0.7).SetEase(Ease::OutBack);
    co_await Seconds(0.7);
    Count(0, ArenaControl::I().PlayerData()->cn);
    co_await PlayClip("animStage3", "animation2");
    Get("btnStage3")->SetActive(true);
}

void SeasonEndTipItem::Close() {
    Extension::PlayClick();
    End();
}

void SeasonEndTipItem::End() {
    if (!sceneObject->ActiveSelf()) return;
    award_.Kill();
    StopRoutine(running_);
    sceneObject->SetActive(false);
    if (!arena_) return;
    arena_->CloseTopBar();
    arena_->RefreshSeasonAwardItem(season_);
    arena_->CheckRedDot();
}

}
