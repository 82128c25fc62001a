#pragma once
#include "engine/animation/Tween.hpp"
#include "engine/ui/Text.hpp"
#include "framework/core/IControl.hpp"
#include "game/base/Proj_vekt.hpp"
#include <map>

namespace Proj_vekt {

enum class ToolType;

// Makes gold and diamonds fly from a point on the screen to their counters at the top, which count up as they land.
// This keeps running while the game is paused.
//
//     EffectControl::I().FlyMoney(70, nullptr, button->transform.Position(), true, [this] { CloseSelf(); });
class EffectControl : public ControlBase<EffectControl> {
public:
    // The counters; null while they are not on screen. The home screen sets these callbacks.
    Callback<Ref<Text>()> GoldText, DiamondsText;

    // For gold or diamonds that the player already has. The callback always runs exactly once: when the last icon
    // lands, or at once if nothing flies because there is no counter or the goods are of another kind. Without a root,
    // the icons fly above all screens. Returns the flight's number, or -1.
    int FlyGoods(int goodsId, int num, Ref<SceneObject> root, Vec3 start, Action callback = {});
    // `addMoney` also gives the player the goods; `addMoneyShow` makes the counter count up.
    int FlyMoney(int num, Ref<SceneObject> root, Vec3 start, bool addMoney, Action callback = {},
                 bool addMoneyShow = true);
    int FlyDiamonds(int num, Ref<SceneObject> root, Vec3 start, bool addMoney, Action callback = {},
                    bool addMoneyShow = true);
    int NewFlyTool(ToolType type, Ref<Text> moneyText, int num, Ref<SceneObject> root, Vec3 start, bool addMoney,
                   Action callback = {}, bool addMoneyShow = true);
    // Shows the rewards one after another, each flying from its own position.
    void PlaySequenceEffect(std::vector<int> itemIds, std::vector<int> counts, Action completed,
                            Callback<Vec3(int index)> position);

    // The value to show on the counter: what the player owns, minus what is still flying.
    int Arrived(ToolType type, Ref<Text> counter) const;

    // Makes all icons land at once.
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
        int num = 0;                             // the amount that all icons add up to
        int count = 0, launched = 0, landed = 0; // number of icons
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
    std::vector<Ref<SceneObject>> templates_; // those that have pools
};

}
