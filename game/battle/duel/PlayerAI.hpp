#pragma once
#include "engine/assets/TextAsset.hpp"
#include "engine/scene/SceneObject.hpp"
#include "game/battle/duel/ActionNetwork.hpp"
#include <bitset>

namespace Proj_vekt {

class BattleView;
class Tower;
class WayLine;

// Plays the other camp of a duel: every second its network chooses one of 241 actions. For the line at place n of the level's
// list, n lets its tower with the smaller index send, 80 + n the other one, and 160 + n withdraws the camp's soldiers from it.
// The last action is to do nothing.
//
// The network is trained in the game itself, by tools/opponent.sh: there the same class plays both camps.
class PlayerAI : public Component {
public:
    static constexpr int lineSlotNum = 80, ActionCount = 3 * lineSlotNum + 1, Nothing = ActionCount - 1;
    int agentCampId = 2; // in the game always

    Ref<engine::TextAsset> network;
    float decisionSeconds = 1;

    // Those that it may choose from now. A full tower that sends nobody has to, and mostly towers with a free line come first.
    using Actions = std::bitset<ActionCount>;
    Actions AllowedActions() const;
    // Does it, or not, when the opponent's grade says so. Only in a running battle.
    void MoveAgent(int action);
    // A step of the battle.
    void Step(float seconds);

    // A battle begins.
    void OnEnabled() override;
    void OnCreated() override;

    // For training: what it was allowed to do, as its network sees it, and what it has taken.
    struct Decision {
        std::vector<ActionNetwork::Inputs> choices;
        std::size_t taken = 0;
        float chance = 1;
    };
    Callback<void(const Decision&)> onDecision;
    void SetNetwork(ActionNetwork network) { mind_ = std::move(network); }
    // The end of a battle in training: its reward, and an empty field.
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
    float seconds_ = 0, decisionTimer_ = 0;        // of this battle
    std::array<float, 2 * lineSlotNum> changed_{}; // when each line was changed, by the sender

    BOOST_DESCRIBE_CLASS(PlayerAI, (Component), (network, decisionSeconds), (), ())
};

}
