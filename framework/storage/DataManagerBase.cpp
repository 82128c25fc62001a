#include "framework/storage/DataManagerBase.hpp"
#include "engine/base/Guarded.hpp"
#include "engine/data/Saves.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/HostServices.hpp"
#include "framework/core/MD5Utils.hpp"
#include "framework/storage/AccountServices.hpp"
#include "framework/storage/EncryptedFileStore.hpp"
#include "framework/storage/GameDataVersionMgr.hpp"
#include "framework/storage/GamePath.hpp"

namespace GameFramework {
namespace {

// Accounts below this type are only trying out the game: they leave nothing on the device.
constexpr int FirstSavingAccountType = 10;

// The fields of a saved record that another one lacks, as JSON to append; "" if there are none.
std::string FieldsWithout(const std::string& saved, const std::string& other) {
    const Json record = Json::Parse(saved), known = Json::Parse(other);
    Json fields;
    for (const std::string& name : record.Keys())
        if (!known.Has(name)) fields.Set(name, record[name]);
    return fields.IsNull() || known.Keys().empty() ? "" : "," + fields.Write().substr(1);
}

}

std::string DataManagerBase::DataKey() const { return std::string(ShortName(TypeName(typeid(*this)))); }

std::string DataManagerBase::ReadLocalData() const {
    return EncryptedFileStore::ReadDataFile(DataKey(), syncsWithServer_);
}

void DataManagerBase::KeepDamagedData() const {
    CLog::Error("The saved data can't be read", DataKey());
    EncryptedFileStore::KeepDamagedDataFile(DataKey(), syncsWithServer_);
    if (syncsWithServer_) GameDataVersionMgr::Instance().ForgetVersion(DataKey());
}

void DataManagerBase::UpdataData(bool fromServer) {
    if (fromServer && Host().IsUseServer() && syncsWithServer_)
        return GameDataVersionMgr::Instance().RequestData({DataKey()});
    const std::string json = ReadLocalData();
    UpdateDataCallBack(json);
    NoteLoaded(json);
}

// The player's goods may have been saved by another version of the game, for example on a second phone. An older
// version may have left out new fields or skins: adding them isn't progress, and must not win over what was played
// elsewhere. Whatever a newer version has added stays in the save.
void DataManagerBase::NoteLoaded(const std::string& json) {
    newerFields_.clear();
    if (DataKey() != GameDataVersionMgr::LeadingKey || !IsJson(json)) return;
    loading_ = &json;
    Guarded("OnSave of " + DataKey(), [this] { OnSave(); });
    loading_ = nullptr;
}

bool DataManagerBase::WriteFile(const std::string& json) {
    return EncryptedFileStore::SaveDataFile(DataKey(), json, syncsWithServer_);
}

bool DataManagerBase::Decides() const {
    const std::string& goods = GameDataVersionMgr::LeadingKey;
    return goods.empty() || !FollowsGoods() || DataKey() == goods;
}

void DataManagerBase::SaveLocalData(const std::string& record) {
    if (loading_) newerFields_ = FieldsWithout(*loading_, record);
    const std::string json = newerFields_.empty() ? record : record.substr(0, record.size() - 1) + newerFields_;
    if (loading_) {
        saved_ = {MD5Utils::MD5(json), GamePath::Instance().ReruRizaDataPath()};
        fileIsCurrent_ = isSent_ = true; // if the account service lacks it, the login sends it
        return;
    }
    const SaveTogether group; // the data, its version and the record of what was sent
    bool uploads = Host().IsUseServer() && syncsWithServer_;
    if (savesLocally_) {
        // During a login the data may change owners, so everything is written.
        bool compares = !Host().IsLogining();
        Saved now{MD5Utils::MD5(json), GamePath::Instance().ReruRizaDataPath()};
        // Data saved while nobody was logged in is sent by the first save after that.
        bool known = compares && now == saved_ && (isSent_ || !uploads);
        if (known && fileIsCurrent_) return CLog::Log("[" + DataKey() + "]数据没有发生变化，不存储");
        bool writes = Host().AccountType() >= FirstSavingAccountType;
        fileIsCurrent_ = writes && WriteFile(json);
        // Only the file was missing.
        if (known) return;
        saved_ = compares && writes ? now : Saved();
        isSent_ = uploads;
        if (uploads) GameDataVersionMgr::Instance().MarkLocalChange(DataKey());
    }
    if (!uploads) return;
    if (Decides()) GameDataVersionMgr::Instance().NoteSent(DataKey(), json);
    Account().QueueDataUpload(DataKey(), json);
}

void DataManagerBase::TakeServerData(const std::string& json) {
    saved_ = {}; // the next save is sent
    auto isRecord = [](const std::string& text) { return Json::Parse(text).IsObject(); };
    if ((!json.empty() && !IsJson(json)) || (!isRecord(json) && isRecord(ReadLocalData())))
        return CLog::Error("The account service has damaged data", DataKey());
    UpdateFromServer(json);
    NoteLoaded(json);
    fileIsCurrent_ = Host().AccountType() >= FirstSavingAccountType && WriteFile(json);
    if (Decides()) GameDataVersionMgr::Instance().NoteReceived(DataKey(), json);
}

}
