#pragma once
#include "engine/ui/Image.hpp"
#include "framework/core/IControl.hpp"
#include "game/base/Proj_vekt.hpp"
#include "game/base/goods/GoodsType.hpp"

namespace Proj_vekt {

// The one place where what the player owns changes: gold, diamonds, tools and skins. It sends "ToolChange" and tells the
// analytics.
//
//     if (ToolControl::I().ToolChange(ToolType::Diamond, -30, true, "Wheel")) Spin();
//     ToolControl::I().GetReward("1002_300;1001_500", true);
class ToolControl : public ControlBase<ToolControl> {
public:
    // False when there is not enough gold or diamonds; the player sees why. refreshTop brings the numbers at the top of
    // the screen up to date, source names where it came from to the analytics.
    bool ToolChange(int goodsId, int amount, bool refreshTop, const std::string& source);
    bool ToolChange(ToolType goods, int amount, bool refreshTop, const std::string& source) {
        return ToolChange(static_cast<int>(goods), amount, refreshTop, source);
    }
    int GetItemCountById(int goodsId) const;

    // Goods with their counts: "1002_300;1001_500".
    void GetReward(std::string_view text, bool refreshTop) { GetMultiReward(text, 1, refreshTop); }
    void GetMultiReward(std::string_view text, int factor, bool refreshTop);
    struct Goods {
        int id = 0, count = 0;
    };
    static std::vector<Goods> ReadGoods(std::string_view text);
    // This many different rewards of a kind, by chance. Nothing is given yet.
    std::vector<Goods> GetRandomReward(GoodsType type, int count) const;

    // 1: small, 2: large, 3: for tasks.
    void SetToolImage(Ref<Image> image, int goodsId, int size) const;

    void UnlockPlayerSkin(int skinId);
    void UnlockSkinScene(int sceneId);
};

}
