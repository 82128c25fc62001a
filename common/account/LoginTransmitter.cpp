#include "common/account/LoginTransmitter.hpp"
#include "common/account/HttpNetAcion.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "framework/storage/GameDataVersionMgr.hpp"

namespace GameFramework {

using enum HttpProtocolType;

void LoginTransmitter::InitProtocol() {
    for (const HttpProtocol& protocol : HttpProtocols())
        AddHttpProtocol(int(protocol.id), BaseUrl() + protocol.path, protocol.answered);
}

void LoginTransmitter::RequestServerTime() { Send(int(ServerTime), nullptr); }
void LoginTransmitter::RequestDataVersions() {
    Send(int(Version), RequestList{DataManagerPool::Instance().SyncedKeys()});
}
void LoginTransmitter::RequestGetData(const std::vector<std::string>& keys) {
    Send(int(GetPlayerData), RequestList{keys});
}
void LoginTransmitter::GetOtherPlayerData(std::int64_t uid, const std::vector<std::string>& keys) {
    Send(int(HttpProtocolType::GetOtherPlayerData), RequestOtherList{uid, keys});
}
void LoginTransmitter::RequestCutoverLoginData(const std::string& userId, const std::string& guestUserId,
                                               std::int64_t guestUid) {
    Send(int(CutoverLogin), CutoverLoginData{userId, guestUserId, guestUid});
}
void LoginTransmitter::RequestCutoverLoginData(const std::string& userId, const std::string& guestUserId,
                                               std::int64_t guestUid, bool keepGuestUserId,
                                               const std::string& attachment) {
    Send(int(LoginForcedBind), CutoverLoginData{userId, guestUserId, guestUid, keepGuestUserId, attachment});
}
void LoginTransmitter::RequestLoginOut(int mode, const std::string& userId) {
    Send(int(LoginOut), LoginOutData{mode, userId});
}
void LoginTransmitter::UploadUserExtNet(const std::string& userExt) {
    Send(int(UploadUserExt), UploadUserExtData{userExt});
}
void LoginTransmitter::RequestDataUploaded() { Send(int(DataUploaded), nullptr); }
void LoginTransmitter::GetUserAttachment() { Send(int(HttpProtocolType::GetUserAttachment), nullptr); }

void LoginTransmitter::QueueDataUpload(const std::string& dataKey, const std::string& json) {
    pendingUploads_[dataKey] = json;
    if (!framesToUpload_) framesToUpload_ = 3;
}

void LoginTransmitter::TickUploadBatch() {
    if (!framesToUpload_) return;
    if (*framesToUpload_ > 0)
        --*framesToUpload_;
    else if (uploads_ == 0 || uploadsOf_ != LoginSession::Current().number)
        SendQueued();
}

void LoginTransmitter::SendQueued() {
    framesToUpload_.reset();
    if (!pendingUploads_.Empty()) SendGameData(std::exchange(pendingUploads_, {}));
}

void LoginTransmitter::OnUploadEnded(const OrderedMap<std::string, std::string>& datas, HttpOutcome outcome) {
    --uploads_;
    if (outcome == HttpOutcome::Answered) return;
    if (outcome == HttpOutcome::Lost) GameDataVersionMgr::Instance().OnUploadLost(datas.Keys());
    for (const auto& [key, json] : datas) pendingUploads_.Add(key, json);
}

void LoginTransmitter::SendGameData(const OrderedMap<std::string, std::string>& datas) {
    const int login = LoginSession::Current().number;
    if (std::exchange(uploadsOf_, login) != login) uploads_ = 0;
    ++uploads_;
    Send(int(UpLoadPlayerData), RequestSendGameData{datas}, [self = Ref(this), login, datas](HttpOutcome outcome) {
        if (self && self->uploadsOf_ == login) self->OnUploadEnded(datas, outcome);
    });
}

}
