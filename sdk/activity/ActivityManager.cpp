#include "sdk/activity/ActivityManager.hpp"
#include "framework/core/CLog.hpp"

namespace GameFramework::Activity {

void ActivityManager::ChangeProgress(int progress, int maxProgress) {
    if (!current_) return CLog::Log("Activity:请先进入某个活动");
    current_->progress = progress;
    current_->maxProgress = maxProgress;
}

}
