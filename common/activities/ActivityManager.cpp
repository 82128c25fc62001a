#include "common/activities/ActivityManager.hpp"
#include "common/activities/ActivityControl.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/TimeHelper.hpp"
#include "framework/core/TimeModule.hpp"
#include "framework/storage/GlobalData.hpp"
#include <algorithm>

namespace CommonGameModule::Activity {
namespace {

std::int64_t NowSeconds() { return GameFrameEntry::GetModule<TimeModule>().GetNowTimeLong(); }

// Used before the statistics of single items are available: anything but a plain number or date counts as met.
bool CheckRawConditions(const ActivityStep& step) {
    for (std::size_t i = 0; i < step.types.size(); ++i) {
        if (i >= step.params.size()) return false;
        std::optional<std::int64_t> least;
        if (step.types[i] == StatisticsEvent::Date) {
            if (auto date = Date::Parse(step.params[i], "yyyyMMddHHmmss")) least = TimeHelper::ToTimestampLong(*date);
        } else {
            least = ParseInt(step.params[i]);
        }
        if (least && GameStatisticsExpansion::GameValue(step.types[i]) < *least) return false;
    }
    return true;
}

// Whether the tables no longer allow the saved state.
bool MustBeginAnew(const ActivityItemData& record, const PubActivityConfig& row) {
    auto holds = [&](ActivityState into) { return CheckRawConditions(row.Step(into)); };
    bool isTooEarly = record.state == ActivityState::Over && !holds(ActivityState::Over);
    if (holds(ActivityState::Launch)) return isTooEarly;
    return holds(ActivityState::Notice) && (isTooEarly || record.state == ActivityState::Launch);
}

}

void ActivityOffNetStrategy::InitData(Loaded loaded) {
    ActivityNetStrategyBase::InitData(std::move(loaded));
    // The start doesn't wait for the account service: if there is a newer copy there, the login brings it.
    owner->UpdataData(false);
}

void ActivityOffNetStrategy::ReadData(const std::string& json) {
    auto data = owner->ReadRecord<ActivityData>(json);
    if (data.firstLoginDay == 0) data.firstLoginDay = NowSeconds();
    for (const auto& [id, row] : ActivityConfigMgr::I().activityDic) {
        auto record = std::ranges::find(data.datas, id, &ActivityItemData::id);
        if (record == data.datas.end()) {
            ActivityItemData& added = data.datas.emplace_back();
            added.id = id;
            added.uniqueId = row.uniqueId;
        } else if (MustBeginAnew(*record, row)) {
            record->state = ActivityState::Close;
        }
    }
    loaded_(data);
}

void ActivityOffNetStrategy::OnSave(ActivityData& data) {
    std::string json = ToJson(data);
    if (json != saved_) {
        data.offLineTime = NowSeconds();
        saved_ = json = ToJson(data);
    }
    owner->SaveLocalData(json);
}

void ActivityManager::StartStrategy() {
    if (!GlobalData::UseGameCollectionNetVersion) strategy = std::make_unique<ActivityOffNetStrategy>();
    if (!strategy) return CLog::Error("The online version has no strategy for the activities");
    strategy->owner = this;
    strategy->InitData({this, &ActivityManager::OnData});
}

void ActivityManager::OnSave() {
    if (strategy && data) strategy->OnSave(*data);
}

void ActivityManager::UpdateDataCallBack(const std::string& json) {
    if (strategy) strategy->ReadData(json);
}

void ActivityManager::OnData(const ActivityData& loaded) {
    data = std::make_shared<ActivityData>(loaded);
    RegisterModules();
    ActivityControl::I().OnDataLoaded();
}

void ActivityManager::RegisterModules() {
    if (std::exchange(hasModules_, true)) return;
    for (const auto& entry : CommonModules::All()) {
        std::unique_ptr<CommonModuleManagerBase> module = entry.make();
        if (!module->canRegister()) continue;
        module->SetSyncsWithServer(entry.mark.AutoSyn);
        Ref<CommonModuleManagerBase> added = module.get();
        DataManagerPool::Instance().AddModel(std::move(module));
        if (added) added->InitStrategy();
    }
}

}
