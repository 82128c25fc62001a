#include "framework/core/RedDotItemBase.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/RedDotModule.hpp"

namespace GameFramework {

void RedDotItemBase::OnCreated() {
    SaveRedDotTyoes();
    GameFrameEntry::GetModule<RedDotModule>().Register(*this);
}

void RedDotItemBase::OnDestroyed() {
    if (auto module = GameFrameEntry::HaveModule<RedDotModule>()) module->Unregister(*this);
}

void RedDotItemBase::CheckRedDot() { SetRedDot(GameFrameEntry::GetModule<RedDotModule>().IsShown(redDotTypes), true); }

void RedDotItemBase::SetRedDot(bool show, bool force) {
    if (show == shown_ && !force) return;
    RefreshRedDot(show);
    shown_ = show;
}

}
