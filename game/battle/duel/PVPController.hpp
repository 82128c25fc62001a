#pragma once
#include "framework/core/IControl.hpp"
#include "framework/core/RandomHelper.hpp"
#include "framework/resources/ResourcesInfo.hpp"
#include "game/base/save/ArenaData.hpp"
#include "game/battle/commanders/AgentSkillUse.hpp"
#include "game/battle/commanders/CommanderBase.hpp"

namespace Proj_vekt {

// Runs a duel in the arena: the map, the opponent with its commander, and the end. There is no time limit.
//
//     ArenaControl::I().StartDuel();
//
// While ActiveUpdate is set, the level leaves its states to this control. That ends with the result, or when something
// else leads home first.
class PVPController : public ControlBase<PVPController> {
public:
    // Set before a duel: the players, the map from SpecialLevelConfig, and the opponent's strength from
    // AgentGradeConfig. Ended is called as soon as a duel ends: the game may be closed during the advert that follows.
    ArenaRow Player, AiPlayer;
    int Map = 0, Grade = 0;
    Callback<void(bool isVictory)> Ended;
    float actionRate = 1; // the share of its actions that the opponent carries out
    int curCommanderId = 1, curAgentCampId = 2;
    bool IsGiveUp = false;           // the player has given up
    bool IsExitFromPvPModel = false; // tells the home screen to open the arena; it clears this
    int GM_specialLevel = 0;         // for testers: the map to play instead of one from the player's range

    // A step of the battle.
    void Step(float dt);
    // Ends the duel, even if it never began. Does nothing outside a duel.
    void Clear();

    void OnInit() override;
    void Updata(float dt, float unscaledDt) override;
    void OnDispose() override;

private:
    struct RandomData : RandomObject {
        int Value;
        RandomData(int value, int weight) : RandomObject{weight}, Value(value) {}
    };

    void OnGamePlayState(const Values& args);
    void OnEnter();
    void LoadLevel();
    Routine Uncover();
    void OnBeforePlay();
    void LoadAgent(const std::string& path);
    void OnLoadAgent(Own<ResourcesInfo> info);
    void StartPlay();
    void OnVictory();
    void OnDefeat();
    // Leads from the matching screen back home.
    void Abandon(const std::string& reason);

    static constexpr float agentReuseDelay = 3;
    std::vector<RandomData> commanderWeights_;
    Own<CommanderBase> commanderSkill_;
    std::vector<AgentSkillUse> skillTimers_;
    Ref<SceneObject> agentObject_; // the first one is reused in all duels
    bool isSeen_ = false;          // the cover is gone, but the level hasn't begun
};

}
