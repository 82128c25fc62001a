#pragma once
#include "common/account/BaseHttpNetTransmitter.hpp"

namespace GameFramework {

// All requests to the account service.
class LoginTransmitter : public BaseHttpNetTransmitter {
public:
    void RequestServerTime();
    void RequestDataVersions();
    void RequestGetData(const std::vector<std::string>& keys);
    void GetOtherPlayerData(std::int64_t uid, const std::vector<std::string>& keys);
    // Binds a guest's data to the account that has logged in.
    void RequestCutoverLoginData(const std::string& userId, const std::string& guestUserId, std::int64_t guestUid);
    void RequestCutoverLoginData(const std::string& userId, const std::string& guestUserId, std::int64_t guestUid,
                                 bool keepGuestUserId, const std::string& attachment);
    void RequestLoginOut(int mode, const std::string& userId);
    void UploadUserExtNet(const std::string& userExt);
    void RequestDataUploaded();
    void GetUserAttachment();

    // Uploads are collected for a moment, keeping only the newest text for each key, and sent one after another, so
    // that a save never arrives after a newer one. What didn't get through is sent again with the next upload.
    void QueueDataUpload(const std::string& dataKey, const std::string& json);
    std::vector<std::string> QueuedKeys() const { return pendingUploads_.Keys(); }
    void SendQueued();
    void DropQueued() { pendingUploads_.Clear(); }
    void SendGameData(const OrderedMap<std::string, std::string>& datas);

    void InitProtocol() override;
    void Update() override { TickUploadBatch(); }

private:
    void TickUploadBatch();
    void OnUploadEnded(const OrderedMap<std::string, std::string>& datas, HttpOutcome outcome);

    OrderedMap<std::string, std::string> pendingUploads_;
    std::optional<int> framesToUpload_; // empty: nothing new has been queued
    int uploads_ = 0, uploadsOf_ = 0;   // how many are running, and the number of their login
};

}
