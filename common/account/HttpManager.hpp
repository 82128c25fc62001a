#pragma once
#include "common/account/LoginTransmitter.hpp"
#include "engine/scene/Component.hpp"

namespace GameFramework {

// Checks a request before it is sent.
class IProtocolVerify : public Object {
public:
    virtual bool VerifyProtocolByRequestData(int protocolId, const IRequesData& request) = 0;
};

// Talks to the account service: login, and the service's copy of the player's data.
//
//     HttpManager::Instance()->Init("https://example.org/mini-data");
//     HttpManager::Instance()->RequestServerTime();        // the answer is the message "GF_ReceiveServerTime"
//
// Answers arrive as messages or go to GameDataVersionMgr. A failed request only sends "GF_HttpWebRequestError"; it
// isn't repeated. WebRequestManager::Timeout limits the wait for an answer; most steps of a login give up earlier
// (LoginTimeOut).
class HttpManager : public Component {
public:
    static Ref<HttpManager> Instance();

    // Call it once; later calls do nothing until Dispose.
    void Init(const std::string& baseUrl, Ref<IProtocolVerify> verify = {});
    void Dispose();

    // Transmitters are for other protocols, at other addresses.
    template<std::derived_from<BaseHttpNetTransmitter> T>
    Ref<T> CreateTransmotter(const std::string& baseUrl) {
        Own<T> transmitter = Make<T>();
        transmitter->SetBaseUrl(baseUrl);
        transmitters_.push_back(transmitter);
        return transmitter;
    }
    Ref<BaseHttpNetTransmitter> GetTransmotter(int id) const;
    Ref<GameFramework::LoginTransmitter> LoginTransmitter() const { return login_; }

    // Sends to an address from HttpUrl; the handlers in HttpNetAcion get the answer.
    void Send(int protocolId, const IRequesData& request);

    // These go to LoginTransmitter. Call them only after Init.
    void RequestServerTime() { login_->RequestServerTime(); }
    void RequestCutoverLoginData(const std::string& userId, const std::string& guestUserId, std::int64_t guestUid) {
        login_->RequestCutoverLoginData(userId, guestUserId, guestUid);
    }
    void UploadUserExtNet(const std::string& userExt);
    void QueueDataUpload(const std::string& dataKey, const std::string& json) {
        login_->QueueDataUpload(dataKey, json);
    }
    void SendGameData(const OrderedMap<std::string, std::string>& datas) { login_->SendGameData(datas); }
    void RequestGetData(const std::vector<std::string>& keys) { login_->RequestGetData(keys); }
    void RequestDataVersions() { login_->RequestDataVersions(); }

    // The token of a login that the service has accepted. Queued uploads are still sent with the old one.
    void SetToken(const std::string& token);

    void OnUpdate() override;
    void OnDestroyed() override { Dispose(); }

private:
    bool VerifyRequest(int protocolId, const IRequesData& request) const;

    bool initialized_ = false;
    std::vector<Own<BaseHttpNetTransmitter>> transmitters_;
    Ref<GameFramework::LoginTransmitter> login_;
    Ref<IProtocolVerify> verify_;

    BOOST_DESCRIBE_CLASS(HttpManager, (Component), (), (), ())
};

}
