#pragma once
#include "framework/storage/DataManagerPool.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

struct LuckyWhellSaveData {
    std::int64_t time = 0; // of the last free spin, in milliseconds as in ServerTimeModule
    int count = 0;
};
BOOST_DESCRIBE_STRUCT(LuckyWhellSaveData, (), (time, count))

class LuckyWhellManager : public DataManagerBase {
public:
    static constexpr ModelRegister Mark{"Proj_vekt"};

    std::int64_t LastFreeSpinTime() const { return data_.time; }
    void SetLastFreeSpinTime(std::int64_t time) { data_.time = time; }

    void OnInit() override { UpdataData(true); }
    void OnSave() override { SaveLocalData(ToJson(data_)); }
    void UpdateDataCallBack(const std::string& json) override;

private:
    LuckyWhellSaveData data_;
};

}
