#include "framework/storage/DataManagerPool.hpp"
#include "engine/base/Guarded.hpp"
#include "engine/data/Saves.hpp"
#include "framework/core/CLog.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/GameDataVersionMgr.hpp"
#include "framework/storage/PrivateTexts.hpp"

namespace GameFramework {
namespace {

const std::type_info& ClassOf(const DataManagerBase& manager) { return typeid(manager); }

// An error in one manager doesn't keep the others from saving.
bool Save(DataManagerBase& manager) {
    try {
        manager.OnSave();
        return true;
    } catch (const std::exception& error) {
        LogError("保存数据[" + manager.DataKey() + "]时发生异常=" + error.what());
        return false;
    }
}

}

DataManagerPool& DataManagerPool::Instance() {
    static DataManagerPool& instance = *new DataManagerPool;
    return instance;
}

// Calls only the managers that exist now, because one of them may add others. An error in one doesn't hold up the rest.
template<class Call>
void DataManagerPool::ForEach(std::string_view what, const Call& call) const {
    std::vector<Ref<DataManagerBase>> now;
    for (const auto& each : managers_) now.emplace_back(each.get());
    for (const Ref<DataManagerBase>& each : now)
        if (each) Guarded(std::string(what) + " of " + each->DataKey(), [&] { call(*each); });
}

void DataManagerPool::OnInit() {
    saveDisabled_ = false;
    managers_.clear();
    for (const DataManagers::Entry& entry : DataManagers::All()) {
        if (entry.mark.GameName != AppSetting::ReruRizaName()) continue;
        std::unique_ptr<DataManagerBase> manager = entry.make();
        manager->SetSyncsWithServer(entry.mark.AutoSyn);
        Add(std::move(manager));
    }
    CLog::Log(LogTAG::GameModel, "初始化DataManagerPool完成");
}

void DataManagerPool::Add(std::unique_ptr<DataManagerBase> manager) {
    const std::type_info& type = ClassOf(*manager);
    for (const auto& each : managers_)
        if (ClassOf(*each) == type) return CLog::Error("已添加过数据管理器:" + DottedName(TypeName(type)));
    // Added to the list first, because OnInit may look for it.
    DataManagerBase& added = *managers_.emplace_back(std::move(manager));
    added.OnInit();
}

DataManagerBase* DataManagerPool::Find(const std::type_info& type) const {
    for (const auto& each : managers_)
        if (ClassOf(*each) == type) return each.get();
    CLog::Warning("未找到[" + DottedName(TypeName(type)) + "]数据管理器");
    return nullptr;
}

Ref<DataManagerBase> DataManagerPool::GetModel(const std::type_info* type) const {
    if (type) return Find(*type);
    CLog::Error("类型为null");
    return nullptr;
}

bool DataManagerPool::SaveData() {
    if (saveDisabled_) {
        CLog::Warning("数据存储功能被禁用了");
        return false;
    }
    // A reward and what earned it are in different files.
    const SaveTogether group;
    bool all = true;
    ForEach("OnSave", [&](DataManagerBase& manager) { all &= Save(manager); });
    return all;
}

void DataManagerPool::OnRelease() {
    saveDisabled_ = false;
    SaveData();
    ForEach("OnRelease", [](DataManagerBase& each) {
        each.StopListening();
        each.OnRelease();
    });
    managers_.clear();
}

void DataManagerPool::SetSaveDisabled(bool disabled) {
    LogWarning(disabled ? "禁用数据全局存储" : "激活数据全局存储");
    saveDisabled_ = disabled;
}

void DataManagerPool::ApplyServerData(const std::string& key, const std::string& json) {
    CLog::Log(LogTAG::GameModel, "接收到服务器回传数据Key[" + key + "] Info[" + ForLog(json) + "]");
    ForEach("TakeServerData", [&](DataManagerBase& each) {
        if (each.DataKey() == key) each.TakeServerData(json);
    });
}

void DataManagerPool::UploadKeys(const std::vector<std::string>& keys) {
    for (const std::string& key : keys)
        ForEach("OnSave", [&](DataManagerBase& manager) {
            if (manager.DataKey() != key) return;
            CLog::Log(LogTAG::GameModel, "Login:账号数据同步 ------需要上传数据[" + key + "]");
            manager.savesLocally_ = false;
            Save(manager);
            manager.savesLocally_ = true;
        });
}

std::vector<std::string> DataManagerPool::SyncedKeys() const {
    std::vector<std::string> keys;
    for (const auto& each : managers_)
        if (each->SyncsWithServer()) keys.push_back(each->DataKey());
    return keys;
}

std::vector<std::vector<std::string>> DataManagerPool::SyncedGroups() const {
    std::vector<std::vector<std::string>> groups;
    std::vector<std::string> followers;
    for (const auto& each : managers_) {
        if (!each->SyncsWithServer()) continue;
        if (each->Decides())
            groups.push_back({each->DataKey()});
        else
            followers.push_back(each->DataKey());
    }
    for (std::vector<std::string>& group : groups)
        if (group.front() == GameDataVersionMgr::LeadingKey)
            group.insert(group.end(), followers.begin(), followers.end());
    return groups;
}

void DataManagerPool::Reload(const std::vector<std::string>& keys) {
    ForEach("UpdataData", [&](DataManagerBase& each) {
        if (std::ranges::find(keys, each.DataKey()) != keys.end()) each.UpdataData(false);
    });
}

void DataManagerPool::OnServerTime(std::int64_t ticks) {
    ForEach("OnServerTime", [&](DataManagerBase& each) { each.OnServerTime(ticks); });
}

}
