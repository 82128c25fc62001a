#pragma once
#include "engine/time/Routine.hpp"
#include "framework/core/GameFramework.hpp"
#include "sdk/rating/EvaluateMode.hpp"

namespace GameFramework {

// A game's own way to ask for a rating: with a screen of its own, and a reward for many stars.
//
//     AppUserManager::Instance()->SetDriveEvaluateProcedure(&starsForGold);
//     AppUserManager::Instance()->DriveEvaluateUserChoise(5); // from its screen
class IDriveEvaluateProcedure : public Object {
public:
    // value is the online value "pingjia2020": "3.4" rewards 4 stars or more, "3.5" only 5.
    void StartFlow(const std::string& value);
    // The first choice counts. For enough stars the store's page opens, and the reward comes five seconds later.
    void OnUserChoice(int stars);

protected:
    virtual void OpenDirveEvaluateUI() = 0;
    virtual void SendReward() = 0;
    virtual void CloseDirveEvaluateUI() = 0;

    EvaluateMode mode = EvaluateMode::new3Point4;
    int minStars = 4;
    bool chosen = false;

private:
    static Routine RewardLater(Ref<IDriveEvaluateProcedure> procedure);
};

}
