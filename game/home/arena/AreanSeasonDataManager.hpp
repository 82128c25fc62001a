#pragma once
#include "engine/base/OrderedMap.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "game/base/save/ArenaData.hpp"

namespace Proj_vekt {

// Keeps the finished seasons of the arena, by their numbers.
class AreanSeasonDataManager : public DataManagerBase {
public:
    static constexpr ModelRegister Mark{"Proj_vekt", true};

    OrderedMap<int, SeasonData> dictSeasonData;

    std::string DataKey() const override { return "ArenaManager_2"; }
    void OnInit() override { UpdataData(true); }
    void OnSave() override;
    void UpdateDataCallBack(const std::string& json) override;
    // Older versions kept the seasons in the arena's own record: they count until there are some here.
    void ParseSeasons(const std::string& json);

private:
    bool isLoaded_ = false, hasOwn_ = false;
    OrderedMap<int, SeasonData> older_;
};

}
