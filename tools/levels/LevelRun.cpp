#include "tools/levels/LevelRun.hpp"
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "engine/app/Application.hpp"
#include "engine/base/Random.hpp"
#include "engine/base/Text.hpp"
#include "engine/time/Clock.hpp"
#include "game/base/save/LocalDataManager.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/upgrades/UpgradeControl.hpp"
#include "game/home/MenuTabUI.hpp"
#include <algorithm>
#include <cstdio>

using namespace engine;
using namespace Proj_vekt;
using State = Constant::PlayStateEnum;

namespace {

constexpr int FarLevel = 10000; // so the player has won every level before, and gets no lessons
constexpr float LongestBattle = 300;
constexpr double SkillSecond = 12; // when the fight is on

State CurrentState() { return LevelControl::I().CurPlayState; }

void Tell(const std::string& line) {
    std::puts(line.c_str());
    std::fflush(stdout);
}

}

Routine LevelRun::PlayAll() {
    co_await Until([] { return CurrentState() == State::StartUI; });
    if (battles_ == 0) {
        co_await CloseOffers();
        co_await Enter(levels_.front());
        co_return;
    }
    std::string skillLine = skill_ ? Format("skill {0:D2}", static_cast<int>(*skill_)) : "";
    for (int level : levels_) {
        if (skill_) {
            co_await PlayMany(level, PlayerSkills[1]);
            skillLine += Format("  level {0:D2} {1:D2} %", level, Percent());
            continue;
        }
        std::string line = Format("level {0:D2}", level);
        float seconds = 0;
        for (const PlayerSkill& player : PlayerSkills) {
            co_await PlayMany(level, player);
            line += Format("  {0} {1:D2} %", player.name, Percent());
            std::ranges::sort(outcome_.seconds);
            if (&player == &PlayerSkills[1]) seconds = outcome_.seconds[outcome_.seconds.size() / 2];
        }
        Tell(line + Format("  {0} s", static_cast<int>(seconds)));
    }
    if (skill_) Tell(skillLine);
    TheApplication().Quit();
}

Routine LevelRun::PlayMany(int level, PlayerSkill player) {
    outcome_ = {};
    for (int battle = 0; battle < battles_; ++battle) {
        FixSeeds(static_cast<std::uint32_t>(battle)); // so all skills meet the same fights
        co_await Play(level, player);
    }
}

// Screens that open by themselves at home would cover the battle and get in the way of the finger.
Routine LevelRun::CloseOffers() {
    co_await Seconds(1); // until the home screen has replaced the loading screen
    Ref<UI::MainMenu::MenuTabUI> tabs = GameModule::UI().GetUI<UI::MainMenu::MenuTabUI>();
    while (tabs->IsCovered()) {
        const OrderedMap<std::string, Own<BaseUI>> screens = GameModule::UI().UIList();
        for (const auto& [name, screen] : screens) {
            if (screen.Get() == tabs.Get() || screen->UINode <= EUINode::UIWindow) continue;
            if (auto* keys = dynamic_cast<ISysBackKeyHandle*>(screen.Get()))
                keys->OnSysBackkeyClick();
            else
                GameModule::UI().CloseForName(name);
        }
        co_await Seconds(1);
    }
}

Routine LevelRun::Enter(int level) {
    LevelControl& game = LevelControl::I();
    Ref<LocalDataManager> save = GameModule::LocalData();
    // The opponents are as strong as for a player who has just reached this level, after a victory without skills.
    save->LevelID() = level;
    UpgradeControl::I().RefreshLevelFactor();
    save->DefeatState() = 2;
    save->ReplayNum() = 0;
    SkillControl::I().haveUseSkill = false;
    for (const auto& [id, commander] : GameModule::Config().dicCommander)
        if (skill_ && std::ranges::count(commander.skills, static_cast<int>(*skill_))) save->SetUsedCommander(id);

    // Without battles the level is only shown, as on the first visit: with its lessons and what winning it unlocks.
    if (battles_ > 0) save->LevelID() = FarLevel;
    // Beyond the last level are the maps of challenges and festivals.
    if (level > game.maxLevelNum)
        game.EnterSpecialLevel(LevelControl::ChallengeLevel, level);
    else if (battles_ > 0)
        game.EnterEarlierLevel(level);
    else
        game.SetPlaySate(State::Enter, false);
    co_await Until([] { return CurrentState() == State::Running; });
}

Routine LevelRun::Play(int level, PlayerSkill skill) {
    co_await CloseOffers();
    co_await Enter(level);
    const double start = Time().Time();
    auto seconds = [start] { return Time().Time() - start; };
    bool keepsSkill = skill_ && *skill_ != SkillType::None;
    FingerPlayer player(skill);
    while (CurrentState() == State::Running && seconds() < LongestBattle) {
        player.Update(Time().DeltaTime());
        if (keepsSkill && seconds() > SkillSecond) keepsSkill = !Player::UseSkill(*skill_);
        co_await NextFrame();
    }
    outcome_.won += CurrentState() == State::Victory;
    outcome_.seconds.push_back(static_cast<float>(seconds()));
    LevelControl::I().SetPlaySate(State::Exit, false);
    co_await Until([] { return CurrentState() == State::StartUI; });
}
