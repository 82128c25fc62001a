#include "common/activities/ActivityItemData.hpp"
#include "common/activities/ActivityConfigMgr.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/TimeHelper.hpp"

namespace CommonGameModule::Activity {
namespace {

Condition Parse(int type, const std::string& param) {
    if (type == StatisticsEvent::Date) {
        auto date = Date::Parse(param, "yyyyMMddHHmmss");
        return {type, date ? TimeHelper::ToTimestampLong(*date) : 0};
    }
    std::vector<std::string> pieces = Split(param, "_");
    if (pieces.size() == 1) return {type, ParseInt64(param).value_or(0)};
    std::optional<int> key = ParseInt(pieces[0]);
    std::optional<std::int64_t> value = ParseInt64(pieces[1]);
    return pieces.size() == 2 && key && value ? Condition{*key, *value} : Condition{type, 0};
}

}

const PubActivityConfig* ActivityItemData::Config() const { return ActivityConfigMgr::I().GetActivityConfig(id); }

const std::vector<Condition>& ActivityItemData::Conditions(ActivityState into) const {
    auto [found, isNew] = conditions_.try_emplace(into);
    if (const PubActivityConfig* config = isNew ? Config() : nullptr) {
        auto [types, params] = config->Step(into);
        for (std::size_t i = 0; i < std::min(types.size(), params.size()); ++i)
            found->second.push_back(Parse(types[i], params[i]));
    }
    return found->second;
}

bool ActivityItemData::Holds(ActivityState into) const {
    const PubActivityConfig* config = Config();
    if (!config) return false;
    const std::vector<int>& types = config->Step(into).types;
    const std::vector<Condition>& conditions = Conditions(into);
    for (std::size_t i = 0; i < types.size(); ++i)
        if (i >= conditions.size() ||
            GameStatisticsExpansion::GameValue(types[i], {conditions[i].key}) < conditions[i].value)
            return false;
    return true;
}

}
