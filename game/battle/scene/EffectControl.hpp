#pragma once
#include "engine/ui/Text.hpp"
#include "framework/core/IControl.hpp"
#include "game/shell/Proj_vekt.hpp"

namespace Proj_vekt {

// Flies gold and diamonds from a point of the screen into their counters at the top, which count up as they land.
class EffectControl : public ControlBase<EffectControl> {
public:
    // Answers the flight's number, or -1 when the counter isn't there. Without a root the icons fly above all screens; with
    // addMoney the player gets the goods first; with addMoneyShow the counter follows. The callback comes with the last
    // icon.
    int FlyMoney(int num, Ref<SceneObject> root, Vec3 start, bool addMoney, Action callback = {},
                 bool addMoneyShow = true);
    int FlyDiamonds(int num, Ref<SceneObject> root, Vec3 start, bool addMoney, Action callback = {},
                    bool addMoneyShow = true);
    int NewFlyTool(int toolType, Ref<Text> moneyText, int num, Ref<SceneObject> root, Vec3 start, bool addMoney,
                   Action callback = {}, bool addMoneyShow = true);
    // One reward after the other; what is neither gold nor diamonds is passed over.
    void PlaySequenceEffect(std::vector<int> itemIds, std::vector<int> counts, Action completed,
                            Callback<Vec3(int index)> position);

    // The icons land at once.
    void StopEffect(int flyId);
    void StopAllEffect() {}
    void DestoryPool();

    void OnInit() override {}
    void Updata(float elapseSeconds, float realElapseSeconds) override {}
    void OnDispose() override {}
};

}
