#pragma once
#include "engine/ui/Image.hpp"
#include "framework/core/IControl.hpp"
#include "game/base/Proj_vekt.hpp"
#include "game/base/goods/GoodsType.hpp"

namespace Proj_vekt {

// The one place that changes what the player owns: gold, diamonds, tools and skins. It sends "ToolChange" and reports
// to the analytics.
//
//     if (ToolControl::I().ToolChange(ToolType::Diamond, -30, true, "Wheel")) Spin();
//     ToolControl::I().GetReward("1002_300;1001_500", true);
class ToolControl : public ControlBase<ToolControl> {
public:
    // Returns false, and tells the player why, if there isn't enough gold or diamonds. `refreshTop` updates the
    // counters at the top of the screen; `source` tells the analytics where the goods came from.
    bool ToolChange(int goodsId, int amount, bool refreshTop, const std::string& source);
    bool ToolChange(ToolType goods, int amount, bool refreshTop, const std::string& source) {
        return ToolChange(static_cast<int>(goods), amount, refreshTop, source);
    }
    int GetItemCountById(int goodsId) const;

    // Gives the goods in a list with their counts: "1002_300;1001_500".
    void GetReward(std::string_view text, bool refreshTop) { GetMultiReward(text, 1, refreshTop); }
    void GetMultiReward(std::string_view text, int factor, bool refreshTop);
    struct Goods {
        int id = 0, count = 0;
    };
    static std::vector<Goods> ReadGoods(std::string_view text);
    // Draws this many different rewards of a kind, without giving them yet: at random, or scenes in their order.
    std::vector<Goods> GetRandomReward(GoodsType type, int count) const;

    // Size 1 is small, 2 is large, 3 is for tasks.
    void SetToolImage(Ref<Image> image, int goodsId, int size) const;

    void UnlockPlayerSkin(int skinId);
    void UnlockSkinScene(int sceneId);
};

}
