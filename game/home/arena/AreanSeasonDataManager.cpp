#include "game/home/arena/AreanSeasonDataManager.hpp"
#include "engine/data/Json.hpp"
#include "framework/core/CLog.hpp"

namespace Proj_vekt {
namespace {

struct JsonShell {
    std::vector<SeasonData> seasonDatas;
};
BOOST_DESCRIBE_STRUCT(JsonShell, (), (seasonDatas))

}

void AreanSeasonDataManager::OnSave() {
    if (!isLoaded_) return;
    JsonShell shell;
    for (const auto& [id, season] : dictSeasonData) shell.seasonDatas.push_back(season);
    SaveLocalData(ToJson(shell));
}

void AreanSeasonDataManager::UpdateDataCallBack(const std::string& json) {
    CLog::Warning("AreanSeasonDataManager", json);
    dictSeasonData.Clear();
    for (const SeasonData& season : ReadRecord<JsonShell>(json).seasonDatas) dictSeasonData[season.id] = season;
    isLoaded_ = true;
}

}
