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

// How often a key's data has been saved at the account service. The copy with the higher number is newer.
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

// After a login, brings the device's files and the account service's data up to the newer of both. Asks the service for
// its versions, fetches and sends what differs, and ends with the message "GF_LoginSynDataOver".
//
// Versions count uploads, and merely opening the game on a device uploads data, too. So if this device has sent data
// before, the texts decide. The service's copy is fetched; if it came from this device, nobody has played elsewhere and
// the device's copy is kept. If both were played on, the one that got further wins, or else the service's.
class GameDataVersionMgr {
public:
    using Versions = engine::OrderedMap<std::string, int>;
    static GameDataVersionMgr& Instance();

    // If true, uploads the data managers' current state, otherwise their files.
    static inline bool IsUseOldDataUpload = true;
    // The key of the player's goods. Data that follows the goods is taken from the same side. Otherwise gold could
    // arrive without the task that paid it, and be paid again.
    static inline std::string LeadingKey;
    // Compares two saves of these goods that were both played on: true if the first got further and lacks nothing the
    // player paid for.
    static inline engine::Callback<bool(const std::string& save, const std::string& other)> IsFurther;

    void UserLogin(std::int64_t uid, bool forceDownload, bool isNewPlayer);
    // Ignores later answers until the next login. If another user's folder is in use again by now, the login was
    // cancelled: the data that it had loaded into memory is read again from that folder.
    void CloseSynData();
    // For a deleted account: the next start finds the device as if nobody had ever played or logged in.
    void ForgetUser();

    // Answers from the account service.
    void ReceiveServerVersions(const Versions& versions);
    void ReceivePlayerData(const std::vector<PlayerDataRecord>& records);
    // savedAgain holds the keys that already have a newer save waiting.
    void OnUploadSuccess(const Versions& versions, const std::vector<std::string>& savedAgain = {});
    // No answer came, but the service may still have received the data.
    void OnUploadLost(const std::vector<std::string>& keys);

    // A data manager has saved new text. This makes the device's copy one upload newer than the one the service has
    // confirmed, however often it saves without reaching the service. What another device saves there meanwhile is
    // newer still.
    void MarkLocalChange(const std::string& key);
    // True if this device has sent the data before: whatever comes from the service now was played elsewhere.
    bool KnowsWhoPlayed(const std::string& key) const { return sent_.IsKnown(key); }
    // A deciding text is about to be sent, or has come from the service.
    void NoteSent(const std::string& key, const std::string& json) { sent_.Add(key, json); }
    void NoteReceived(const std::string& key, const std::string& json) { sent_.Share(key, json); }
    // The device's copy is lost, so the account service's copy counts as newer.
    void ForgetVersion(const std::string& key);
    void RequestData(const std::vector<std::string>& keys);

private:
    void LoadLocalVersions(const std::string& userId);
    void WriteLocalVersions() const;
    void TakeOver(const Versions& versions, const std::vector<std::string>& savedAgain);
    void TakeRecords(const std::vector<PlayerDataRecord>& records);
    enum class Step {
        None,
        ComparesTexts, // waiting for the service's texts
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
    std::set<std::string> unconfirmed_; // keys whose last save the service hasn't confirmed
    SentTexts sent_;
    engine::OrderedMap<std::string, std::string> theirs_; // the service's copies of the deciding texts
    std::vector<std::string> downloads_, uploads_;
    std::vector<std::string> replaced_; // keys whose data was loaded for this login
    std::string folder_;                // the folder of the user who logged in
    Step step_ = Step::None;
    bool forceDownload_ = false, forceUpload_ = false;
};

}
