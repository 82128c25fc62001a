#pragma once
#include "engine/base/OrderedMap.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "game/base/save/ArenaData.hpp"

namespace Proj_vekt {

// Stores the arena's finished seasons by number.
class AreanSeasonDataManager : public DataManagerBase {
public:
    static constexpr ModelRegister Mark{"Proj_vekt", true};

    OrderedMap<int, SeasonData> dictSeasonData;

    std::string DataKey() const override { return "ArenaManager_2"; }
    void OnInit() override { UpdataData(true); }
    void OnSave() override;
    void UpdateDataCallBack(const std::string& json) override;
    // Older versions stored the seasons in the arena's own record. Those are used until this record has some.
    void ParseSeasons(const std::string& json);

private:
    bool isLoaded_ = false, hasOwn_ = false;
    OrderedMap<int, SeasonData> older_;
};

}
