#pragma once
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Where the statistics come from, and what is counted automatically.
class GameStatisticsStratrgyBase : public Object {
public:
    // Starts listening and loading. ReadData gets the data, at once or later, and again after a change of user.
    virtual void InitData() = 0;
    virtual void ReadData(const std::string& json) = 0;
    virtual void OnSave() = 0;
    // Called every frame.
    virtual void Update() = 0;
    virtual void Release() = 0;

    // The time that all features of the games use; see TimeHelper.
    virtual std::int64_t GetDate() const = 0;
};

}
