#include "common/account/HttpNetAcion.hpp"
#include "common/account/HttpManager.hpp"
#include "engine/base/Log.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "framework/storage/GameDataVersionMgr.hpp"

namespace GameFramework {
namespace {

// The answer's data, or nullopt if the service refused.
template<class T>
std::optional<T> Accepted(const std::string& text, void (*log)(std::string_view), const char* refusal) {
    Response<T> answer = FromJson<Response<T>>(text).value_or(Response<T>());
    if (answer.code == 0) return std::move(answer.data);
    log(refusal + std::to_string(answer.code));
    return std::nullopt;
}

void Ignore(const std::string&) {}

void ServerTimeNetAction(const std::string& text) {
    auto answer = Accepted<ServerTimeData>(text, LogError, "ServerTimeNetAction错误");
    if (!answer) return;
    MsgDispatcher::SendMessage(GlobalEventType::ReceiveServerTime, {answer->nowTime});
    DataManagerPool::Instance().OnServerTime(answer->nowTime);
}

void LoginNetAction(const std::string& text) {
    auto answer = Accepted<LoginInfoData>(text, LogError, "LoginNetAction错误");
    if (!answer) return;
    HttpManager::Instance()->SetToken(answer->token);
    MsgDispatcher::SendMessage(GlobalEventType::ReceiveLogin, {*answer});
}

void UpLoadPlayerDataNetAction(const std::string& text) {
    auto answer = Accepted<DataVersionData>(text, LogWarning, "UpLoadPlayerDataNetAction错误");
    if (!answer) return;
    GameDataVersionMgr::Instance().OnUploadSuccess(answer->version,
                                                   HttpManager::Instance()->LoginTransmitter()->QueuedKeys());
}

void GetPlayerDataNetAction(const std::string& text) {
    auto answer = Accepted<GameDataData>(text, LogError, "GetPlayerDataNetAction错误");
    if (!answer) return;
    std::vector<PlayerDataRecord> records;
    for (const auto& [key, json] : answer->data) {
        const int* version = answer->version.Find(key);
        if (!version) CLog::Log(LogTAG::GameModel, "GameData:[" + key + "]数据的服务器版本未找到");
        records.push_back({key, json, version ? *version : 0});
    }
    GameDataVersionMgr::Instance().ReceivePlayerData(records);
}

void GetOtherPlayerDataNetAction(const std::string& text) {
    auto answer = Accepted<OtherData>(text, LogError, "GetOtherPlayerDataNetAction错误");
    if (answer) MsgDispatcher::SendMessage(GlobalEventType::ReceiveGetOtherGameData, {answer->uid, answer->data});
}

void ReceiveGameDataVersion(const std::string& text) {
    auto answer = Accepted<DataVersionData>(text, LogError, "ReceiveGameDataVersion错误");
    if (answer) GameDataVersionMgr::Instance().ReceiveServerVersions(answer->version);
}

void ReceiveCutoverLoginData(const std::string& text) {
    if (Accepted<BindData>(text, LogWarning, "ReceiveCutoverLoginData错误"))
        MsgDispatcher::SendMessage(GlobalEventType::ServerBindOver, {text});
}

void LoginOutNetAction(const std::string& text) {
    auto answer = Accepted<LoginOutAnswer>(text, LogError, "LoginOutNetActionc错误");
    MsgDispatcher::SendMessage(GlobalEventType::ReceiveLoginOut, {answer ? answer->state : -1});
}

void ReceiveForcedBind(const std::string& text) { MsgDispatcher::SendMessage(GlobalEventType::ServerBindOver, {text}); }

void DataUploadedNetAction(const std::string& text) {
    if (Accepted<AttachmentData>(text, LogError, "DataUploadedNetAction错误"))
        MsgDispatcher::SendMessage(GlobalEventType::ReceiveDataUploaded);
}

void ReceiveUserAttachment(const std::string& text) {
    auto answer = Accepted<AttachmentData>(text, LogError, "ReceiveUserAttachment错误");
    if (answer) MsgDispatcher::SendMessage(GlobalEventType::ReceiveUserAttachment, {answer->list});
}

}

const std::vector<HttpProtocol>& HttpProtocols() {
    using enum HttpProtocolType;
    static const std::vector<HttpProtocol> protocols{
        {ServerTime, "/sys/nowTime", ServerTimeNetAction},
        {Login, "/auth/login", LoginNetAction},
        {UpLoadPlayerData, "/data/private/update", UpLoadPlayerDataNetAction},
        {GetAllPlayerData, "/data/private/getall", Ignore},
        {GetPlayerData, "/data/private/get", GetPlayerDataNetAction},
        {DeletePlayerData, "/data/private/delete", Ignore},
        {GetOtherPlayerData, "/data/visit/get", GetOtherPlayerDataNetAction},
        {UploadCommonData, "/data/public/update", Ignore},
        {GetCommonData, "/data/public/get", Ignore},
        {DeleteCommonData, "/data/public/delete", Ignore},
        {Version, "/data/private/version", ReceiveGameDataVersion},
        {UserIsExists, "/data/private/exists", Ignore},
        {CutoverLogin, "/data/bind", ReceiveCutoverLoginData},
        {LoginOut, "/data/unreg", LoginOutNetAction},
        {UploadUserExt, "/data/user/ext", Ignore},
        {LoginForcedBind, "/auth/unsafe/bind", ReceiveForcedBind},
        {DataUploaded, "/data/user/uploaded", DataUploadedNetAction},
        {GetUserAttachment, "/data/attachment/get", ReceiveUserAttachment},
    };
    return protocols;
}

void HttpUrl::AddUrl(int protocolId, const std::string& url, bool prependBase) {
    if (!ExtraUrls.Add(protocolId, prependBase ? BaseUrl + url : url))
        CLog::Error("重复定义的协议Url" + std::to_string(protocolId));
}

std::string HttpUrl::Find(int protocolId) {
    const std::string* url = Urls.Find(protocolId);
    if (!url) url = ExtraUrls.Find(protocolId);
    return url ? *url : "";
}

void HttpNetAcion::RemoveResponseActcion(int protocolId, const Handler& handler) {
    std::vector<Handler>* handlers = ResponseActions.Find(protocolId);
    if (!handlers) return CLog::NetLog("NetHtpp:移除失败，集合为空");
    for (std::size_t i = handlers->size(); i-- > 0;) {
        const bool equal = (*handlers)[i] == handler;
        CLog::NetLog(std::string("action == handList[i]:") + (equal ? "True" : "False"));
        if (equal) handlers->erase(handlers->begin() + static_cast<std::ptrdiff_t>(i));
    }
}

}
