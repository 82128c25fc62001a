#include "tools/month/MonthPlayer.hpp"
#include "engine/app/DeviceFacts.hpp"
#include "engine/base/Text.hpp"
#include "engine/scene/World.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/InputField.hpp"
#include "framework/storage/GlobalData.hpp"
#include "game/battle/duel/PVPController.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/fight/FightControl.hpp"
#include "modes/fight/FightManager.hpp"
#include "modes/fight/characters/CharacterBase.hpp"
#include "modes/rounds/GameStateControl.hpp"
#include "tools/month/Phone.hpp"
#include "tools/month/Progress.hpp"
#include <algorithm>
#include <cstdio>

using namespace engine;
using Proj_vekt::LevelControl;
using State = Proj_vekt::Constant::PlayStateEnum;

namespace {

constexpr int StepsBetweenLevels = 25;

// How reluctantly the player taps these: high for what ends a game halfway, low for what leads to rewards.
// clang-format off
constexpr std::pair<std::string_view, float> Reluctance[] = {
    {"btn_again", 12}, {"btn_home", 12}, {"btn_surrender", 12}, {"btnHome", 5}, {"PauseBtn", 8}, {"btnSetting", 8},
    {"imgDiamondInfo", 8}, {"taskBtn", 0.3f}, {"SwtchLogin", 0.3f}, {"btn_Easter", 0.3f}, {"btnStart", 0.5f},
    {"btnAddMove_Gold", 0.1f}, {"btnAddUnMove_Gold", 0.1f}, {"btnStartParty", 0.3f}, {"btn_luckywhell", 0.3f},
    {"btn_DailyChallenge", 0.3f}};
// clang-format on
// The player reads how to delete the account, but keeps it.
constexpr std::string_view Never = "BtnConfirmPanel2Logout";

bool IsFighting() {
    return WhoRuns() == RunningGame::Main && LevelControl::I().CurPlayState == State::Running &&
           !GameFramework::GlobalData::IsGamePause();
}
bool IsSecond(Proj_morlu::GameState::GameState state) {
    return WhoRuns() == RunningGame::Second && Proj_morlu::GameState::GameStateControl::I().gameState == state;
}
// Skills that are dragged to a tower. Their cells get touches through a collider behind the buttons.
bool IsDragged(const SceneObject& node) {
    const Ref<SceneObject> cell = node.Parent(), collider = cell ? cell->Find("meshCollider") : nullptr;
    return collider && collider->ActiveSelf();
}

}

Routine MonthPlayer::PlayDay() {
    std::string stage;
    int day = Phone::ServerNow().DayOfYear();
    while (steps_ < stepsOfDay_ || IsFighting()) {
        if (const int today = Phone::ServerNow().DayOfYear(); std::exchange(day, today) != today) {
            steps_ = 0;
            taps_.clear(); // there are new rewards
        }
        if (std::string now = Stage(); now != stage) {
            stage = std::move(now);
            rounds_ += IsSecond(Proj_morlu::GameState::GameState::Start);
            won_ += stage == "main " + std::to_string(static_cast<int>(State::Victory));
            if (IsFighting()) ++(Proj_vekt::PVPController::I().ActiveUpdate ? duels_ : levels_);
        }
        if (IsFighting())
            co_await Fight();
        else if (IsSecond(Proj_morlu::GameState::GameState::Start) && random_.Range(0, 20) != 0)
            co_await RealSeconds(1); // just watches
        else if (IsSecond(Proj_morlu::GameState::GameState::Ready) && random_.Range(0, 2) == 0)
            co_await MoveCreature();
        else
            co_await TapSomething();
    }
    Tell();
    referee_.Finish();
}

void MonthPlayer::Tell() const {
    std::printf("%s  %s  %d levels  %d duels  %d won  %d rounds  %lld MB  %zu things tapped\n",
                LocalNow().Format("yyyy-MM-dd").c_str(), Wealth().c_str(), levels_, duels_, won_, rounds_,
                static_cast<long long>(ProcessMemory() / 1'000'000), taps_.size());
    std::fflush(stdout);
}

// ---- In a level

Routine MonthPlayer::Fight() {
    sinceLevel_ = 0;
    FingerPlayer player(PlayerSkills[random_.Range(1, 3)]);
    double nextLook = Time().Time() + 5;
    const double draw = Time().Time() + 600;
    referee_.Note("fights");
    while (IsFighting()) {
        const Ref<SceneObject> hand = TheWorld().Find("guideHand");
        if (hand) {
            co_await FollowHand();
        } else if (Time().Time() > draw && player.IsIdle()) {
            co_await BeginAnew(); // neither side can win
        } else if (Time().Time() > nextLook && player.IsIdle()) {
            co_await TapSomething();
            nextLook = Time().Time() + random_.Range(3.0f, 20.0f);
        } else {
            player.Update(Time().DeltaTime());
            co_await NextFrame();
        }
    }
}

Routine MonthPlayer::BeginAnew() {
    for (const Tappable& each : FindTappable(HearsFinger))
        if (each.node->Name() == "btn_again") co_return co_await Use(each, each.node->Path());
    co_await RealSeconds(1); // a duel has no such button
}

// The hand shows a movement over and over, or a place.
Routine MonthPlayer::FollowHand() {
    std::vector<Vec2> places;
    for (const double end = Time().Time() + 2.2; Time().Time() < end;) {
        const Ref<SceneObject> hand = TheWorld().Find("guideHand");
        if (!hand || !IsFighting()) co_return;
        places.push_back(MiddleOnScreen(*hand).value_or(Vec2()));
        co_await NextFrame();
    }
    std::size_t jump = 1;
    auto step = [&](std::size_t i) { return (places[i] - places[i - 1]).Length(); };
    for (std::size_t i = 1; i < places.size(); ++i)
        if (step(i) > step(jump)) jump = i;
    const Vec2 from = places[jump], way = places[jump - 1] - from;
    referee_.Note("follows the hand");
    co_await DragFinger(from, way, way.Length() > 30 ? 0.3 : TapSeconds);
    co_await RealSeconds(0.5);
}

// ---- On the screens

// The smaller the result, the more likely a tap. Of equal things in a list, later ones are less attractive.
float MonthPlayer::Patience(const SceneObject& node, const std::string& name, int number) const {
    const bool begins = node.Name() == "btnCombat" || (node.Name() == "btnStart" && WhoRuns() == RunningGame::Main);
    if (begins && sinceLevel_ > StepsBetweenLevels) return -1;
    const auto taps = taps_.find(name);
    const auto patience = static_cast<float>(3 * (taps == taps_.end() ? 0 : taps->second) + number + 1);
    const auto* known = std::ranges::find(Reluctance, node.Name(), &std::pair<std::string_view, float>::first);
    return known == std::end(Reluctance) ? patience : patience * known->second;
}

Routine MonthPlayer::TapSomething() {
    if (!IsFighting()) ++steps_, ++sinceLevel_;
    Tappable chosen;
    std::string chosenName;
    float least = random_.Range(0, 10) == 0 ? 1000 : 20; // above this, nothing is worth a tap
    std::map<std::string, int> same;
    for (const Tappable& each : FindTappable(HearsFinger)) {
        std::string name = each.node->Path();
        const int number = same[name]++;
        if (number > 0) name += " " + std::to_string(number);
        const float patience = Patience(*each.node, name, number) + random_.Range(0.0f, 1.0f);
        if (patience >= least || each.node->Name() == Never) continue;
        least = patience;
        chosen = each;
        chosenName = name;
    }
    if (chosen.node) co_await Use(chosen, chosenName);
    co_await RealSeconds(random_.Range(0.1f, 0.8f));
}

Routine MonthPlayer::Use(Tappable what, std::string name) {
    ++taps_[name];
    referee_.Note("taps " + name);
    if (IsDragged(*what.node)) {
        const auto towers = LevelControl::I().GetAllPlayerAndOther();
        if (towers.empty()) co_return;
        const Vec3 place = towers[static_cast<std::size_t>(random_.Range(0, std::ssize(towers)))]->V3_pos();
        co_await DragFinger(what.point, Proj_vekt::GameControl::I().GameCamera->WorldToScreen(place).XY() - what.point,
                            0.4);
        co_return;
    }
    const bool writes = what.node->Get<InputField>() != nullptr;
    const bool isHasty = random_.Range(0, 6) == 0;
    if (isHasty) referee_.ExpectOnce();
    for (int i = 0; i < (isHasty ? 3 : 1); ++i) co_await DragFinger(what.point);
    if (writes) TheInput().SendText("Ada");
}

// In the second game: drags a creature to one of its kind, or anywhere.
Routine MonthPlayer::MoveCreature() {
    using namespace Proj_morlu;
    std::vector<std::pair<int, Vec2>> creatures;
    for (const Fight::CharacterGridData& each : Fight::FightManager::Instance()->CharacterGridDatas())
        if (const auto creature = Fight::FightControl::I().GetCharacterByGrid(each.gridIndex))
            if (const auto place = MiddleOnScreen(*creature->CharacterObject))
                creatures.emplace_back(each.characterId, *place);
    if (creatures.empty()) co_return co_await TapSomething();
    const auto [id, from] = creatures[static_cast<std::size_t>(random_.Range(0, std::ssize(creatures)))];
    Vec2 to = creatures[static_cast<std::size_t>(random_.Range(0, std::ssize(creatures)))].second +
              Vec2(random_.Range(-200.0f, 200.0f), random_.Range(-200.0f, 200.0f));
    for (const auto& [other, place] : creatures)
        if (other == id && place != from) to = place;
    referee_.Note("moves a creature");
    co_await DragFinger(from, to - from, 0.3);
    co_await RealSeconds(0.5);
}
