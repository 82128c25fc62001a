#include "common/account/HttpManager.hpp"
#include "common/account/HttpNetAcion.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/KeptComponent.hpp"

namespace GameFramework {

Ref<HttpManager> HttpManager::Instance() { return KeptComponent<HttpManager>("HttpManager"); }

void HttpManager::Init(const std::string& baseUrl, Ref<IProtocolVerify> verify) {
    if (initialized_) return;
    if (!baseUrl.empty()) HttpUrl::BaseUrl = baseUrl;
    HttpUrl::Urls.Clear();
    HttpNetAcion::SetResponseActcion(int(HttpProtocolType::Heart), [](const std::string&) {});
    for (const HttpProtocol& protocol : HttpProtocols()) {
        if (protocol.id > HttpProtocolType::LoginForcedBind) break;
        HttpUrl::Urls.Add(int(protocol.id), HttpUrl::BaseUrl + protocol.path);
        HttpNetAcion::SetResponseActcion(int(protocol.id), protocol.answered);
    }
    verify_ = verify;
    initialized_ = true;
    login_ = CreateTransmotter<GameFramework::LoginTransmitter>(baseUrl);
    login_->InitProtocol();
}

void HttpManager::Dispose() {
    HttpUrl::ExtraUrls.Clear();
    HttpNetAcion::ResponseActions.Clear();
    for (const Own<BaseHttpNetTransmitter>& each : std::exchange(transmitters_, {})) each->Dispose();
    initialized_ = false;
}

Ref<BaseHttpNetTransmitter> HttpManager::GetTransmotter(int id) const {
    for (const Own<BaseHttpNetTransmitter>& each : transmitters_)
        if (each->Id() == id) return each;
    return nullptr;
}

bool HttpManager::VerifyRequest(int protocolId, const IRequesData& request) const {
    if (verify_ && verify_->VerifyProtocolByRequestData(protocolId, request)) return true;
    switch (HttpProtocolType(protocolId)) {
    case HttpProtocolType::UpLoadPlayerData: return request.Is<RequestSendGameData>();
    case HttpProtocolType::CutoverLogin: return request.Is<CutoverLoginData>();
    case HttpProtocolType::Version: return request.Is<RequestList>();
    default: return true;
    }
}

void HttpManager::Send(int protocolId, const IRequesData& request) {
    const std::string url = HttpUrl::Find(protocolId);
    if (url.empty()) return CLog::Warning(Format("NetHtpp:协议号[{0}]对应的URL为空", protocolId));
    if (!VerifyRequest(protocolId, request))
        return CLog::Warning(Format("NetHtpp:[{0}]请求数据不合法协议号[{1}]的规则", request.TypeName(), protocolId));
    CLog::NetLog(Format("Send:[{0}] URL[{1}]", protocolId, url));
    auto answered = [protocolId](const std::string& answer) {
        const auto* handlers = HttpNetAcion::ResponseActions.Find(protocolId);
        if (!handlers)
            return CLog::Warning(
                Format("NetHtpp:协议号{0} 没有找到相应的处理函数了", Value(HttpProtocolType(protocolId)).ToText()));
        for (const HttpNetAcion::Handler& each : std::vector(*handlers)) each(answer);
    };
    HttpExchange{protocolId, url, "", answered}.Send(request);
}

void HttpManager::UploadUserExtNet(const std::string& userExt) {
    if (!initialized_) return CLog::NetLog("请先初始化HttpManager");
    if (userExt.empty()) return CLog::NetLog("字段不能为空");
    login_->UploadUserExtNet(userExt);
}

void HttpManager::SetToken(const std::string& token) {
    CLog::NetLog("设置token：***");
    login_->SendQueued();
    LoginSession::Begin(token);
}

void HttpManager::OnUpdate() {
    for (const Own<BaseHttpNetTransmitter>& each : std::vector(transmitters_)) each->Update();
}

}
