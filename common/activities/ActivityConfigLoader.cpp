#include "common/activities/ActivityConfigLoader.hpp"
#include "common/activities/ActivityConfigMgr.hpp"
#include "framework/core/HostServices.hpp"
#include "framework/storage/ConfigRead.hpp"

namespace CommonGameModule::Activity {
namespace {

struct OnlineTable {
    std::vector<PubActivityConfig> Datas;
};
BOOST_DESCRIBE_STRUCT(OnlineTable, (), (Datas))

// Ignores everything before the first bracket. Empty if the text has no rows.
OrderedMap<int, PubActivityConfig> LoadTable(const std::string& text) {
    OrderedMap<int, PubActivityConfig> rows;
    std::size_t start = text.find('{');
    if (auto table = FromJson<OnlineTable>(start == text.npos ? "" : text.substr(start)))
        for (PubActivityConfig& row : table->Datas) ConfigRead::AddRow(rows, std::move(row), "PubActivityConfig");
    return rows;
}

}

void ActivityConfigLoader::Load(Action callback) {
    ActivityConfigMgr& tables = ActivityConfigMgr::I();
    std::string online = Host().GetOnlineConfigParams("common_ActivityConfig");
    tables.activityDic = LoadTable(online);
    if (tables.activityDic.Empty()) {
        if (!online.empty()) CLog::Error("The online table of activities can't be used", online);
        ConfigRead::ReloadConfig(tables.activityDic);
    }
    tables.activitySettingConfig =
        ConfigRead::readConfigV<PubActivitySettingConfig>().value_or(PubActivitySettingConfig());
    callback();
}

}
