#pragma once
#include "framework/storage/DataManagerPool.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::Helper {

// Imports the daily tasks from saves of earlier versions, once. After that, its own file is empty.
class DailyManagerDataHandel : public DataManagerBase {
public:
    static constexpr ModelRegister Mark{"Proj_vekt", true};

    struct ExtData {
        int livenessAward = 0, livenessValue = 0;
    };
    struct DailyItemData {
        int id = 0;
        std::int64_t progress = 0;
        int state = 0;
    };
    struct DailySaveData {
        ExtData ext;
        std::vector<DailyItemData> datas;
    };

    std::string DataKey() const override { return "CommonGameModuleDailyTaskManager"; }
    void OnInit() override { UpdataData(false); }
    void OnSave() override { SaveLocalData(""); }
    void UpdateDataCallBack(const std::string& json) override;

private:
    void OnRefreshTaskList(const Values& args);
    void OnExtRefresh(const Values& args);

    DailySaveData oldData_;
};
BOOST_DESCRIBE_STRUCT(DailyManagerDataHandel::ExtData, (), (livenessAward, livenessValue))
BOOST_DESCRIBE_STRUCT(DailyManagerDataHandel::DailyItemData, (), (id, progress, state))
BOOST_DESCRIBE_STRUCT(DailyManagerDataHandel::DailySaveData, (), (ext, datas))

}
