#pragma once
#include "engine/animation/Tween.hpp"
#include "engine/ui/Text.hpp"
#include "framework/core/IControl.hpp"
#include "game/base/Proj_vekt.hpp"
#include <map>

namespace Proj_vekt {

enum class ToolType;

// Flies gold and diamonds from a point of the screen into their counters at the top, which count up as they land. All of
// it runs on while the game stands still.
//
//     EffectControl::I().FlyMoney(70, nullptr, button->transform.Position(), true, [this] { CloseSelf(); });
class EffectControl : public ControlBase<EffectControl> {
public:
    // The counters; none while they are not on screen. The home screen names them.
    Callback<Ref<Text>()> GoldText, DiamondsText;

    // Gold or diamonds that the player has already. The callback comes once in any case: with the last icon, or at once
    // when nothing flies, because there is no counter or these are other goods. Without a root the icons fly above all
    // screens. Answers the flight's number, or -1.
    int FlyGoods(int goodsId, int num, Ref<SceneObject> root, Vec3 start, Action callback = {});
    // With addMoney the player gets the goods first, with addMoneyShow the counter shows them.
    int FlyMoney(int num, Ref<SceneObject> root, Vec3 start, bool addMoney, Action callback = {},
                 bool addMoneyShow = true);
    int FlyDiamonds(int num, Ref<SceneObject> root, Vec3 start, bool addMoney, Action callback = {},
                    bool addMoneyShow = true);
    int NewFlyTool(ToolType type, Ref<Text> moneyText, int num, Ref<SceneObject> root, Vec3 start, bool addMoney,
                   Action callback = {}, bool addMoneyShow = true);
    // One reward after the other, each from its place.
    void PlaySequenceEffect(std::vector<int> itemIds, std::vector<int> counts, Action completed,
                            Callback<Vec3(int index)> position);

    // What the counter shows: what the player owns, less what is still on its way.
    int Arrived(ToolType type, Ref<Text> counter) const;

    // The icons land at once.
    void StopEffect(int flyId);
    void StopAllEffect() {} // rewards arrive whatever happens to the battle
    void DestoryPool();

    void Updata(float elapseSeconds, float realElapseSeconds) override;
    void OnDispose() override { DestoryPool(); }

private:
    struct Flight {
        Ref<SceneObject> icon; // the template
        Ref<Text> counter;
        Ref<SceneObject> root;
        Vec3 start;
        ToolType type{};
        int num = 0;                             // what all icons bring
        int count = 0, launched = 0, landed = 0; // icons
        bool showMoney = false;
        Action callback;
        float time = 0;
        std::vector<Tween> tweens;
        Tween pulse;
    };
    struct Rewards;
    void Launch(int flyId, Flight& flight);
    void Land(int flyId, Ref<SceneObject> icon);
    void PlayNext(std::shared_ptr<Rewards> rewards);

    std::map<int, Flight> flights_;
    int lastId_ = 0;
    std::vector<Ref<SceneObject>> templates_; // with pools
};

}
