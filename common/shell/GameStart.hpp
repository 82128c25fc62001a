#pragma once
#include "engine/input/Input.hpp"
#include "framework/core/GameStartEntry.hpp"
#include "sdk/reports/EventReports.hpp"

namespace GameFramework {

// What all games do in the same way when they start. Tables is a game's ConfigMgr.
template<class Tables>
class GameStart : public IGameStart {
public:
    void InitConfig(Own<ResourcesInfo> configBundle) override {
        Tables::Instance().SetConfigABRes(std::move(configBundle));
        Tables::Instance().Initialize();
        InitConfigOver();
    }
    void MnieGameProjectSetting() override {
        EventReports::useReportType = UseReportType::ALL;
        TheInput().multiTouch = false;
    }
};

}
