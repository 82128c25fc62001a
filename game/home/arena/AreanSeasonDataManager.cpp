#include "game/home/arena/AreanSeasonDataManager.hpp"
#include "engine/data/Json.hpp"
#include "framework/core/CLog.hpp"

namespace Proj_vekt {
namespace {

struct JsonShell {
    std::vector<SeasonData> seasonDatas;
};
BOOST_DESCRIBE_STRUCT(JsonShell, (), (seasonDatas))

OrderedMap<int, SeasonData> ById(const JsonShell& shell) {
    OrderedMap<int, SeasonData> seasons;
    for (const SeasonData& season : shell.seasonDatas) seasons[season.id] = season;
    return seasons;
}

}

void AreanSeasonDataManager::OnSave() {
    if (!isLoaded_) return;
    JsonShell shell;
    for (const auto& [id, season] : dictSeasonData) shell.seasonDatas.push_back(season);
    SaveLocalData(ToJson(shell));
}

void AreanSeasonDataManager::UpdateDataCallBack(const std::string& json) {
    CLog::Warning("AreanSeasonDataManager", json);
    dictSeasonData = ById(ReadRecord<JsonShell>(json));
    hasOwn_ = !dictSeasonData.Empty();
    if (!hasOwn_) dictSeasonData = older_;
    isLoaded_ = true;
}

void AreanSeasonDataManager::ParseSeasons(const std::string& json) {
    older_ = ById(FromJson<JsonShell>(json).value_or(JsonShell()));
    if (!hasOwn_) dictSeasonData = older_;
}

}
