#include "game/home/reddots/RedDotControl.hpp"
#include "framework/core/CLog.hpp"
#include "game/home/reddots/RedDotItemBase.hpp"

namespace Proj_vekt {

void RedDotControl::InitRedDot(DetectType type) {
    ActiveUpdate = true;
    detectType_ = type;
}

void RedDotControl::AddItem(RedDotItemBase& item) {
    redDotItemBases_.push_back(&item);
    CLog::LogByColor(CLog::Green, "有红点注册: " + item.Node().Name());
}

void RedDotControl::RemoveItem(RedDotItemBase& item) {
    std::erase(redDotItemBases_, Ref<RedDotItemBase>(&item));
    CLog::LogByColor(CLog::Green, "有红点退出: " + item.Node().Name());
}

void RedDotControl::Updata(float, float realElapseSeconds) {
    if (!ActiveUpdate) return;
    elapsed_ += realElapseSeconds;
    if (detectType_ == DetectType::Message || (detectType_ == DetectType::PerSecond && elapsed_ < 1)) return;
    elapsed_ = 0;
    RefreshAllRedDots();
}

void RedDotControl::RefreshAllRedDots() {
    for (const Ref<RedDotItemBase>& item : std::vector(redDotItemBases_)) {
        if (!item) continue;
        item->CheackRedDot();
        item->ShowRedDot();
    }
}

}
