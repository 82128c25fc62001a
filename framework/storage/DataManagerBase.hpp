#pragma once
#include "engine/base/TypeName.hpp"
#include "engine/data/Json.hpp"
#include "framework/core/Listener.hpp"

namespace GameFramework {

// A feature's saved state: one JSON text in one encrypted file, also sent to the account service if there is one.
//
//     class ArenaDataManager : public DataManagerBase {
//     public:
//         static constexpr ModelRegister Mark{"Proj_vekt", true};
//         void OnInit() override { UpdataData(false); }
//         void OnSave() override { SaveLocalData(ToJson(data_)); }
//         void UpdateDataCallBack(const std::string& json) override { data_ = ReadRecord<ArenaData>(json); }
//     };
//
// The file is named after the class, so renaming the class loses saved games.
class DataManagerBase : public Object, public Listener {
public:
    // The short name of the class, which is also the key at the account service.
    virtual std::string DataKey() const;
    // Has to load the saved state. Otherwise the game always starts without it.
    virtual void OnInit() = 0;
    // Turns the state into JSON and hands it to SaveLocalData.
    virtual void OnSave() = 0;
    virtual void OnRelease() {}

    // Writes and uploads the text, unless it is the same as last time.
    virtual void SaveLocalData(const std::string& record);
    // "" when there is none.
    virtual std::string ReadLocalData() const;
    // Loads the state from the account service or the file. It arrives through UpdateDataCallBack.
    virtual void UpdataData(bool fromServer);
    virtual void UpdateDataCallBack(const std::string& json) {}
    // Takes over the state that the account service has sent.
    virtual void UpdateFromServer(const std::string& json) { UpdateDataCallBack(json); }
    // Parses a saved text; "" gives a new record. So does a text that can't be read: its file is kept next to the new
    // one, and the next login fetches the account service's copy.
    template<class Record>
    Record ReadRecord(const std::string& json) const {
        std::optional<Record> record = json.empty() ? Record() : FromJson<Record>(json);
        if (!record) KeepDamagedData();
        return std::move(record).value_or(Record());
    }
    virtual void SynServerTime(std::int64_t ticks) {}
    // Whether this data has to match the player's goods, see GameDataVersionMgr::LeadingKey.
    virtual bool FollowsGoods() const { return true; }
    // Whether this data itself shows on which device the player last played.
    bool Decides() const;
    void OnServerTime(std::int64_t ticks) { SynServerTime(ticks); }

    // Whether this takes part in the cloud save. If so, the file is in the user's folder.
    bool SyncsWithServer() const { return syncsWithServer_; }
    void SetSyncsWithServer(bool syncs) { syncsWithServer_ = syncs; }

private:
    friend class DataManagerPool;
    // The digest of the last save, and the folder it belongs to.
    struct Saved {
        std::string digest, folder;
        friend bool operator==(const Saved&, const Saved&) = default;
    };
    bool WriteFile(const std::string& json);
    void KeepDamagedData() const;
    void TakeServerData(const std::string& json);
    void NoteLoaded(const std::string& json);

    bool savesLocally_ = true, syncsWithServer_ = true;
    bool fileIsCurrent_ = false; // false after a failed write
    Saved saved_;
    bool isSent_ = false;                  // to the account service
    const std::string* loading_ = nullptr; // the text that NoteLoaded compares
    std::string newerFields_;              // ",\"name\":value}"
};

}
