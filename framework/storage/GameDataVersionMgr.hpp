#pragma once
#include "engine/base/OrderedMap.hpp"
#include <boost/describe/class.hpp>
#include <cstdint>
#include <string>
#include <vector>

namespace GameFramework {

// How often the data of a key was saved. The copy with the higher number is the newer one.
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
class GameDataVersionMgr {
public:
    using Versions = engine::OrderedMap<std::string, int>;
    static GameDataVersionMgr& Instance();

    // Sends the state of the data managers; switched off, it sends their files.
    static inline bool IsUseOldDataUpload = true;

    void UserLogin(std::int64_t uid, bool forceDownload, bool isNewPlayer);
    // Answers that arrive later are ignored, until the next login. Where the folder of another user counts again by now, the
    // login was given up: what it had brought into memory is read anew from there.
    void CloseSynData();

    // The answers of the account service.
    void ReceiveServerVersions(const Versions& versions);
    void ReceivePlayerData(const std::vector<PlayerDataRecord>& records);
    // Not for a key that was saved again since.
    void OnUploadSuccess(const Versions& versions);

    // A data manager has saved another text.
    void MarkLocalChange(const std::string& key);
    // The device's copy is lost: the one of the account service counts as newer.
    void ForgetVersion(const std::string& key);
    void RequestData(const std::vector<std::string>& keys);

private:
    void LoadLocalVersions(const std::string& userId);
    void WriteLocalVersions() const;
    void TakeOver(const Versions& versions);
    void Compare();
    void Transfer();
    void EndWhenDone();
    bool Closed() const;

    Versions local_, server_;
    std::vector<std::string> downloads_, uploads_;
    std::vector<std::string> replaced_; // keys whose data came from the folder or the account of the login
    std::string folder_;                // of the user who logged in
    bool running_ = false, closed_ = false, forceDownload_ = false, forceUpload_ = false;
};

}
