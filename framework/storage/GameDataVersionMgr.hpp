#pragma once
#include "engine/base/Callback.hpp"
#include "engine/base/OrderedMap.hpp"
#include "framework/storage/SentTexts.hpp"
#include <boost/describe/class.hpp>
#include <cstdint>
#include <set>
#include <string>
#include <vector>

namespace GameFramework {

// How often the data of a key was saved at the account service. The copy with the higher number is the newer one.
struct GameDataVersion {
    std::string dataKey;
    int versionNumber = -1; // never saved
};
BOOST_DESCRIBE_STRUCT(GameDataVersion, (), (dataKey, versionNumber))

struct PlayerDataRecord {
    std::string dataKey;
    std::string JsonData;
    int versionNumber = 0;
};
BOOST_DESCRIBE_STRUCT(PlayerDataRecord, (), (dataKey, JsonData, versionNumber))

// After a login, brings the files of the device and the data of the account service to the newer of both. It asks the
// service for its versions, fetches and sends what differs, and ends with the message "GF_LoginSynDataOver".
//
// Versions count uploads, and a device that was merely opened has them, too. So where this device has sent data before, the
// texts decide: what the service has is fetched, and if that came from here, nobody has played elsewhere and this device's
// copy goes on. Where both were played the one that has got further does, or else the service's.
class GameDataVersionMgr {
public:
    using Versions = engine::OrderedMap<std::string, int>;
    static GameDataVersionMgr& Instance();

    // Sends the state of the data managers; switched off, it sends their files.
    static inline bool IsUseOldDataUpload = true;
    // The data that holds the player's goods. All that follows them comes from the same side: otherwise gold could come
    // without the task that has paid it, and be paid again.
    static inline std::string LeadingKey;
    // Of two saves of these goods that were both played on: the first has got further, and lacks nothing that was paid.
    static inline engine::Callback<bool(const std::string& save, const std::string& other)> IsFurther;

    void UserLogin(std::int64_t uid, bool forceDownload, bool isNewPlayer);
    // Answers that arrive later are ignored, until the next login. Where the folder of another user counts again by
    // now, the login was given up: what it had brought into memory is read again from there.
    void CloseSynData();
    // The account was deleted. The next start finds the device as if nobody had ever played or logged in.
    void ForgetUser();

    // The answers of the account service.
    void ReceiveServerVersions(const Versions& versions);
    void ReceivePlayerData(const std::vector<PlayerDataRecord>& records);
    // With the keys of which a newer save waits by now.
    void OnUploadSuccess(const Versions& versions, const std::vector<std::string>& savedAgain = {});
    // No answer came, but the service may have the data all the same.
    void OnUploadLost(const std::vector<std::string>& keys);

    // A data manager has saved another text. That makes the device's copy newer than the one that the service has confirmed,
    // but by one upload only, however often it saves without reaching the service: what another device saves there is newer
    // still.
    void MarkLocalChange(const std::string& key);
    // This device has sent the data before: what comes from the service now was played elsewhere.
    bool KnowsWhoPlayed(const std::string& key) const { return sent_.IsKnown(key); }
    // A text that decides is about to leave, or has come from the service.
    void NoteSent(const std::string& key, const std::string& json) { sent_.Add(key, json); }
    void NoteReceived(const std::string& key, const std::string& json) { sent_.Share(key, json); }
    // The device's copy is lost: the one of the account service counts as newer.
    void ForgetVersion(const std::string& key);
    void RequestData(const std::vector<std::string>& keys);

private:
    void LoadLocalVersions(const std::string& userId);
    void WriteLocalVersions() const;
    void TakeOver(const Versions& versions, const std::vector<std::string>& savedAgain);
    void TakeRecords(const std::vector<PlayerDataRecord>& records);
    enum class Step {
        None,
        ComparesTexts, // waits for those of the service
        Transfers,
        Closed
    };
    enum class Side { None, Device, Service };
    Side SideThatPlayed(const std::string& key) const;
    void Compare();
    void Transfer();
    void EndWhenDone();
    bool Closed() const;

    Versions local_, server_;
    std::set<std::string> unconfirmed_; // keys whose last save the service has not confirmed
    SentTexts sent_;
    engine::OrderedMap<std::string, std::string> theirs_; // the service's texts that decide
    std::vector<std::string> downloads_, uploads_;
    std::vector<std::string> replaced_; // keys whose data came from the folder or the account of the login
    std::string folder_;                // of the user who logged in
    Step step_ = Step::None;
    bool forceDownload_ = false, forceUpload_ = false;
};

}
