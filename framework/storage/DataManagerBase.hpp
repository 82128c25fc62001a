#pragma once
#include "engine/base/TypeName.hpp"
#include "engine/data/Json.hpp"
#include "framework/core/Listener.hpp"

namespace GameFramework {

// A feature's saved state: one JSON text in one enciphered file, sent to the account service too where that is in use.
//
//     class ArenaDataManager : public DataManagerBase {
//     public:
//         static constexpr ModelRegister Mark{"Proj_vekt", true};
//         void OnInit() override { UpdataData(false); }
//         void OnSave() override { SaveLocalData(ToJson(data_)); }
//         void UpdateDataCallBack(const std::string& json) override { data_ = ReadRecord<ArenaData>(json); }
//     };
//
// The file bears the name of the class: renaming it loses the saved games.
class DataManagerBase : public Object, public Listener {
public:
    // The short name of the class; also the key at the account service.
    virtual std::string DataKey() const;
    // Has to read the saved state: otherwise each start of the game begins without one.
    virtual void OnInit() = 0;
    // Turns the state into JSON and hands it to SaveLocalData.
    virtual void OnSave() = 0;
    virtual void OnRelease() {}

    // Writes and uploads the text, unless it is the one that was saved last.
    virtual void SaveLocalData(const std::string& record);
    // "" when there is none.
    virtual std::string ReadLocalData() const;
    // Brings the state from the account service, or from the file; it arrives through UpdateDataCallBack.
    virtual void UpdataData(bool fromServer);
    virtual void UpdateDataCallBack(const std::string& json) {}
    // Brings the state that the account service has sent.
    virtual void UpdateFromServer(const std::string& json) { UpdateDataCallBack(json); }
    // What a saved text holds; "" holds a new record. So does one that can't be read: its file is kept beside the next
    // one, and the next login fetches the copy of the account service.
    template<class Record>
    Record ReadRecord(const std::string& json) const {
        std::optional<Record> record = json.empty() ? Record() : FromJson<Record>(json);
        if (!record) KeepDamagedData();
        return std::move(record).value_or(Record());
    }
    virtual void SynServerTime(std::int64_t ticks) {}
    // Has to agree with the player's goods, see GameDataVersionMgr::LeadingKey.
    virtual bool FollowsGoods() const { return true; }
    // It tells itself on which device the player has gone on.
    bool Decides() const;
    void OnServerTime(std::int64_t ticks) { SynServerTime(ticks); }

    // Takes part in the cloud save: the file lies in the user's folder.
    bool SyncsWithServer() const { return syncsWithServer_; }
    void SetSyncsWithServer(bool syncs) { syncsWithServer_ = syncs; }

private:
    friend class DataManagerPool;
    // What was saved last, by digest, and for whom.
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
