#pragma once
#include "engine/assets/TextAsset.hpp"
#include "engine/scene/SceneObject.hpp"
#include "game/battle/duel/ActionNetwork.hpp"
#include <bitset>

namespace Proj_vekt {

class BattleView;
class Tower;
class WayLine;

// Plays the other camp of a duel: every second its network chooses one of 241 actions. For line n of the level's list,
// action n makes the tower with the smaller index send soldiers, 80 + n the other tower, and 160 + n makes the camp
// stop sending. The last action is to do nothing.
//
// The network is trained in the game itself by tools/opponent.sh, where this class plays both camps.
class PlayerAI : public Component {
public:
    static constexpr int lineSlotNum = 80, ActionCount = 3 * lineSlotNum + 1, Nothing = ActionCount - 1;
    int agentCampId = 2; // always 2 in the game

    Ref<engine::TextAsset> network;
    float decisionSeconds = 1;

    // The actions to choose from now. If a full tower isn't sending, it must start. Otherwise, most of the time, towers
    // with a free line come first.
    using Actions = std::bitset<ActionCount>;
    Actions AllowedActions() const;
    // Carries out the action, but only in a running battle. Weaker opponents skip some of their actions.
    void MoveAgent(int action);
    // A step of the battle.
    void Step(float seconds);

    // Called when a battle begins.
    void OnEnabled() override;
    void OnCreated() override;

    // For training: the actions it could choose from, as its network sees them, and the one it took.
    struct Decision {
        std::vector<ActionNetwork::Inputs> choices;
        std::size_t taken = 0;
        float chance = 1;
    };
    Callback<void(const Decision&)> onDecision;
    void SetNetwork(ActionNetwork network) { mind_ = std::move(network); }
    // For training: these end a battle, add its reward and clear the field.
    float reward = 0;
    void Victory() { EndEpisode(100); }
    void Defeat() { EndEpisode(-100); }

private:
    template<class Condition>
    Actions Draws(Condition condition) const;
    int Choose(const Actions& allowed);
    ActionNetwork::Inputs Look(const BattleView& view, int action) const;
    float Fresh(const WayLine& line, bool fromSmall) const;
    void EndEpisode(float reward);

    std::optional<ActionNetwork> mind_;
    float seconds_ = 0, decisionTimer_ = 0;        // since the battle began
    std::array<float, 2 * lineSlotNum> changed_{}; // when each line was last changed, by sender

    BOOST_DESCRIBE_CLASS(PlayerAI, (Component), (network, decisionSeconds), (), ())
};

}
