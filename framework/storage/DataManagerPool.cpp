#include "framework/storage/DataManagerPool.hpp"
#include "engine/base/Log.hpp"
#include "framework/core/CLog.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/EncryptedFileStore.hpp"

namespace GameFramework {
namespace {

const std::type_info& TypeOf(const DataManagerBase& manager) { return typeid(manager); }

// One that fails does not keep the others from saving.
void Save(DataManagerBase& manager) {
    try {
        manager.OnSave();
    } catch (const std::exception& error) {
        LogError("保存数据[" + manager.DataKey() + "]时发生异常=" + error.what());
    }
}

}

DataManagerPool& DataManagerPool::Instance() {
    static DataManagerPool& instance = *new DataManagerPool;
    return instance;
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
    const std::type_info& type = TypeOf(*manager);
    for (const auto& each : managers_)
        if (TypeOf(*each) == type) return CLog::Error("已添加过数据管理器:" + DottedName(TypeName(type)));
    // In the list first, since its start may look for it.
    DataManagerBase& added = *managers_.emplace_back(std::move(manager));
    added.OnInit();
}

DataManagerBase* DataManagerPool::Find(const std::type_info& type) const {
    for (const auto& each : managers_)
        if (TypeOf(*each) == type) return each.get();
    CLog::Warning("未找到[" + DottedName(TypeName(type)) + "]数据管理器");
    return nullptr;
}

void DataManagerPool::SaveData() {
    if (saveDisabled_) return CLog::Warning("数据存储功能被禁用了");
    for (const auto& each : managers_) Save(*each);
}

void DataManagerPool::OnRelease() {
    saveDisabled_ = false;
    SaveData();
    for (const auto& each : managers_) each->OnRelease();
    managers_.clear();
}

void DataManagerPool::SetSaveDisabled(bool disabled) {
    LogWarning(disabled ? "禁用数据全局存储" : "激活数据全局存储");
    saveDisabled_ = disabled;
}

void DataManagerPool::ApplyServerData(const std::string& key, const std::string& json) {
    CLog::Log(LogTAG::GameModel, "接收到服务器回传数据Key[" + key + "] Info[" + ForLog(json) + "]");
    for (const auto& each : managers_)
        if (each->DataKey() == key) each->TakeServerData(json);
}

void DataManagerPool::UploadKeys(const std::vector<std::string>& keys) {
    for (const std::string& key : keys) {
        auto manager =
            std::find_if(managers_.begin(), managers_.end(), [&](auto& each) { return each->DataKey() == key; });
        if (manager == managers_.end()) continue;
        CLog::Log(LogTAG::GameModel, "Login:账号数据同步 ------需要上传数据[" + key + "]");
        (*manager)->savesLocally_ = false;
        Save(**manager);
        (*manager)->savesLocally_ = true;
    }
}

std::vector<std::string> DataManagerPool::SyncedKeys() const {
    std::vector<std::string> keys;
    for (const auto& each : managers_)
        if (each->SyncsWithServer()) keys.push_back(each->DataKey());
    return keys;
}

void DataManagerPool::ReloadSynced() {
    for (const auto& each : managers_)
        if (each->SyncsWithServer()) each->UpdataData(false);
}

void DataManagerPool::OnServerTime(std::int64_t ticks) {
    for (const auto& each : managers_) each->OnServerTime(ticks);
}

}
