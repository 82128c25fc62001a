#include "modes/services/InsertControl.hpp"
#include "modes/level/LevelControl.hpp"
#include "sdk/ads/AdsManager.hpp"
#include "sdk/user/AppUserManager.hpp"

namespace Proj_morlu::Insert {
namespace {

constexpr int FirstInsertLevel = 6, FirstBannerLevel = 3, FirstEvaluateLevel = 3;

}

void InsertControl::ShowInsert(int levelOffset) {
    if (LevelControl::I().LevelId() - levelOffset < FirstInsertLevel) return;
    if (interval_ > 0)
        AdsManager::Instance()->ShowInterst(true);
    else
        ++interval_;
}

void InsertControl::ShowBanner() {
    if (LevelControl::I().LevelId() < FirstBannerLevel || std::exchange(bannerShown_, true)) return;
    AdsManager::Instance()->ShowBanner(1, true);
}

// The level number has already moved on.
void InsertControl::ShowEvaluate() {
    if (LevelControl::I().LevelId() - 1 >= FirstEvaluateLevel) AppUserManager::Instance()->ShowEvaluate_M();
}

}
