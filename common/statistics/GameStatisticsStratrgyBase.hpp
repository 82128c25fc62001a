#pragma once
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Where the statistics come from and what counts by itself.
class GameStatisticsStratrgyBase : public Object {
public:
    // Starts to listen, and loads; ReadData gets what has arrived, at once or later, and again after a change of the user.
    virtual void InitData() = 0;
    virtual void ReadData(const std::string& json) = 0;
    virtual void OnSave() = 0;
    // Each frame.
    virtual void Update() = 0;
    virtual void Release() = 0;

    // The time that all features of the games go by, see TimeHelper.
    virtual std::int64_t GetDate() const = 0;
};

}
