#include "tools/second/SecondRun.hpp"
#include "engine/app/Application.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/GameStartEntry.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/fight/FightConst.hpp"
#include "modes/fight/FightControl.hpp"
#include "modes/fight/FightManager.hpp"
#include "modes/level/LevelConst.hpp"
#include "modes/level/LevelControl.hpp"
#include "modes/level/LevelManager.hpp"
#include "modes/rounds/GameStateControl.hpp"
#include "modes/start/ProcessControl.hpp"
#include <algorithm>
#include <cstdio>

namespace {

using namespace Proj_morlu;
using namespace Proj_morlu::Fight;
using State = GameState::GameState;

State Phase() { return GameState::GameStateControl::I().gameState; }

CharacterType TypeOf(int id) { return static_cast<CharacterType>(ConfigMgr::Instance().dicCharacter.Find(id)->type); }

// A creature of one star counts 1; each merge doubles it.
int Strength(const std::vector<CharacterGridData>& creatures) {
    int sum = 0;
    for (const CharacterGridData& each : creatures)
        sum += 1 << (ConfigMgr::Instance().dicCharacter.Find(each.characterId)->stars - 1);
    return sum;
}

bool MergeTwo() {
    const auto& creatures = FightManager::Instance()->CharacterGridDatas();
    for (std::size_t i = 0; i < creatures.size(); ++i)
        for (std::size_t j = i + 1; j < creatures.size(); ++j) {
            if (creatures[i].characterId != creatures[j].characterId) continue;
            if (!ConfigMgr::Instance().GetCompound(creatures[i].characterId)) continue;
            Cell from = creatures[j].gridIndex, to = creatures[i].gridIndex;
            if (!FightControl::I().GetCharacterByGrid(from) || !FightControl::I().GetCharacterByGrid(to)) continue;
            FightManager::Instance()->CompoundGridCharacter(from, to);
            return true;
        }
    return false;
}

// Creatures that found no room on the grid merge with others of their kind, there or in the bag.
bool MergeFromBag() {
    LevelManager& player = *LevelManager::Instance();
    int count = static_cast<int>(player.BagCharacterIds().size());
    for (int i = 0; i < count; ++i) {
        for (int j = i + 1; j < count; ++j) {
            int id = player.BagCharacterIds()[i];
            if (id != player.BagCharacterIds()[j] || !ConfigMgr::Instance().GetCompound(id)) continue;
            player.BagToBag_Compound(j, i);
            return true;
        }
        for (const CharacterGridData& each : FightManager::Instance()->CharacterGridDatas()) {
            if (each.characterId != player.BagCharacterIds()[i]) continue;
            Ref<CharacterBase> there = FightControl::I().GetCharacterByGrid(each.gridIndex);
            if (!there || !ConfigMgr::Instance().GetCompound(each.characterId)) continue;
            player.BagToCharacter_Compound(i, there);
            return true;
        }
    }
    return false;
}

// Two walkers for each bird; a hare now and then.
bool BuyOne() {
    FightManager& player = *FightManager::Instance();
    std::vector<std::pair<std::int64_t, CharacterType>> offers{
        {player.GetCharacterCost(CharacterType::MovableAttacker), CharacterType::MovableAttacker},
        {player.GetCharacterCost(CharacterType::UnMovableAttacker) * 3 / 2, CharacterType::UnMovableAttacker}};
    if (ProcessControl::I().IsReachAssassin())
        offers.emplace_back(player.GetCharacterCost(CharacterType::Assassin) * 2, CharacterType::Assassin);
    std::ranges::sort(offers);
    std::int64_t gold = LevelControl::I().Gold();
    player.PurchasePlayerCharacterByGold(offers.front().second);
    return LevelControl::I().Gold() < gold;
}

// Walkers to the front, birds to the back, the strongest into the middle.
void Place() {
    FightManager& player = *FightManager::Instance();
    std::vector<CharacterGridData> creatures = player.CharacterGridDatas();
    std::ranges::sort(creatures, std::greater(), [](const CharacterGridData& each) { return each.characterId % 1000; });
    std::vector<Cell> free;
    for (int x = 0; x < GameDefine::AreaSize.x; ++x)
        for (int y : {2, 1, 3, 0, 4}) free.push_back({x, y});
    for (const CharacterGridData& each : creatures) {
        bool isBird = TypeOf(each.characterId) == CharacterType::UnMovableAttacker;
        Cell to = isBird ? free.back() : free.front();
        free.erase(isBird ? free.end() - 1 : free.begin());
        const auto& now = player.CharacterGridDatas();
        auto record = std::ranges::find(now, each.gridIndex, &CharacterGridData::gridIndex);
        if (record == now.end() || record->characterId != each.characterId || each.gridIndex == to) continue;
        if (FightControl::I().CheackPlayerGridData(to))
            player.ExchangeGridCharacter(each.gridIndex, to);
        else
            player.MoveGridCharacter(each.gridIndex, to);
    }
}

void CloseWindows() {
    auto& ui = GameFrameEntry::GetModule<UIModule>();
    for (const std::string& name : ui.UIList().Keys())
        if (name != "GameUI" && name != "CharacterInfoUI") ui.GetUI(name)->CloseSelf();
}

}

engine::Routine SecondRun::PlayAll() {
    int tries = 0;
    while (true) {
        co_await Until([] { return GameStartEntry::EnterGame && Phase() == State::Ready; });
        co_await Seconds(1);
        CloseWindows();
        do {
            co_await Seconds(0.2);
        } while (MergeTwo() || MergeFromBag() || BuyOne());
        Place();
        co_await Seconds(0.5);
        CloseWindows();
        LevelControl& level = LevelControl::I();
        int id = level.LevelId();
        long gold = static_cast<long>(level.Gold());
        int own = Strength(FightManager::Instance()->CharacterGridDatas());
        int enemies = Strength(LevelConst::GetCharacterGridDatas(level.Config()));
        double start = engine::Time().UnscaledTime();
        level.Relax_Start();
        co_await Until([] { return Phase() == State::Victory || Phase() == State::Fail; });
        ++tries;
        bool won = Phase() == State::Victory;
        std::printf("level %2d try %d  %s  gold %6ld  strength %4d against %4d  %4.1f s\n", id, tries,
                    won ? "won " : "lost", gold, own, enemies, engine::Time().UnscaledTime() - start);
        std::fflush(stdout);
        if (won) tries = 0;
        if ((won && id >= lastLevel_) || tries >= 10) engine::TheApplication().Quit(); // the player is stuck
        co_await Seconds(0.5);
        CloseWindows();
        if (Phase() == State::Victory || Phase() == State::Fail) level.Relax_ReStart();
    }
}
