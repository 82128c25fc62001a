#pragma once
#include "framework/core/IControl.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

class RedDotItemBase;

// How often the dots are updated.
enum class DetectType { Update, PerSecond, Message };

// Keeps checking whether each RedDotItemBase should show its dot, once the player is in the game.
class RedDotControl : public ControlBase<RedDotControl> {
public:
    void InitRedDot(DetectType type);

    // The items call these themselves.
    void AddItem(RedDotItemBase& item);
    void RemoveItem(RedDotItemBase& item);

    void OnInit() override { ActiveUpdate = false; }
    void Updata(float elapseSeconds, float realElapseSeconds) override;

private:
    void RefreshAllRedDots();

    std::vector<Ref<RedDotItemBase>> redDotItemBases_;
    DetectType detectType_ = DetectType::PerSecond;
    float elapsed_ = 0;
};

}
