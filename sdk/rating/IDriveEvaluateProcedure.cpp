#include "sdk/rating/IDriveEvaluateProcedure.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "sdk/reports/ReportManager.hpp"
#include "sdk/user/AppUserManager.hpp"

namespace GameFramework {

void IDriveEvaluateProcedure::StartFlow(const std::string& value) {
    if (value == "3.4") {
        mode = EvaluateMode::new3Point4;
        minStars = 4;
    } else if (value == "3.5") {
        mode = EvaluateMode::new3Point5;
        minStars = 5;
    }
    OpenDirveEvaluateUI();
}

void IDriveEvaluateProcedure::OnUserChoice(int stars) {
    if (std::exchange(chosen, true)) return;
    ReportManager::Instance()->ReportEvent("jilihaoping", std::to_string(stars) + "X", 0);
    if (stars >= minStars) {
        AppUserManager::Instance()->ShowEvaluate();
        UpdateManager::Instance()->StartRoutine(RewardLater(this));
    }
    CloseDirveEvaluateUI();
    GlobalData::IsShowEvaluate = 1;
    UserDataPrefs::OnSave();
}

Routine IDriveEvaluateProcedure::RewardLater(Ref<IDriveEvaluateProcedure> procedure) {
    co_await RealSeconds(5);
    if (procedure) procedure->SendReward();
}

}
