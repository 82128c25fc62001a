#include "common/account/HttpExchange.hpp"
#include "engine/base/Guarded.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Json.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/resources/WebRequestManager.hpp"
#include "framework/storage/PrivateTexts.hpp"
#include "sdk/reports/EventReports.hpp"
#include "sdk/reports/ReportManager.hpp"

namespace GameFramework {
namespace {

std::string ProtocolName(int id) { return Value(HttpProtocolType(id)).ToText(); }

void ReportError(int code, const std::string& text) {
    Ref<ReportManager> reports = ReportManager::Instance();
    auto& error = reports->GetNewReportJsonData<login_nethttperror>();
    error.login_errorcode = code;
    error.login_uid = text;
    reports->NewReport_login_nethttperror(error);
}

// Whether a successful answer has everything that its handler reads.
bool IsComplete(HttpProtocolType protocol, const Json& data) {
    switch (protocol) {
    case HttpProtocolType::ServerTime: return data["nowTime"].IsNumber();
    case HttpProtocolType::Login: return data["uid"].ToInt64() > 0 && !data["token"].ToText().empty();
    case HttpProtocolType::UpLoadPlayerData:
    case HttpProtocolType::Version: return data["version"].IsObject();
    case HttpProtocolType::GetPlayerData:
    case HttpProtocolType::GetOtherPlayerData: return data["data"].IsObject();
    case HttpProtocolType::CutoverLogin: return data.IsObject();
    case HttpProtocolType::LoginOut: return data["state"].IsNumber();
    case HttpProtocolType::GetUserAttachment: return data["list"].IsList();
    default: return true;
    }
}

void Fail(const HttpExchange& exchange, const std::string& error) {
    MsgDispatcher::SendMessage(GlobalEventType::HttpWebRequestError, {error, exchange.url});
    ReportError(-9999, error);
    CLog::Warning(Format("NetHtpp:{0}协议号{1} 请求错误:{2} Url={3}", exchange.sender,
                         ProtocolName(exchange.protocolId), error, exchange.url));
}

HttpOutcome Take(const HttpExchange& exchange, const std::string& text) {
    const Json answer = Json::Parse(text);
    const int code = answer["code"].ToInt();
    if (!answer.IsObject() || !answer.Has("code") ||
        (code == 0 && !IsComplete(HttpProtocolType(exchange.protocolId), answer["data"]))) {
        Fail(exchange, "The answer is incomplete");
        return HttpOutcome::Lost;
    }
    const std::string protocol = ProtocolName(exchange.protocolId);
    CLog::NetLog(Format("{0}[{1}]收到服务器响应:[{2}]", exchange.sender.empty() ? "" : exchange.sender + "：", protocol,
                        ForLog(text)));
    if (code != 0) {
        const std::string message = answer["msg"].ToText();
        MsgDispatcher::SendMessage(GlobalEventType::HttpServerErrorCode, {code, message});
        CLog::Warning(
            Format("NetHtpp:{0}错误的响应：协议ID[{1}]Code:{2} Msg:{3}", exchange.sender, protocol, code, message));
        ReportError(code, protocol);
    }
    exchange.answered(text);
    return HttpOutcome::Answered;
}

}

void HttpExchange::Send(const IRequesData& request) const {
    const bool isLogin = protocolId == int(HttpProtocolType::Login);
    const AcceptedLogin& session = LoginSession::Current();
    const int login = isLogin ? LoginSession::AwaitLogin() : session.number;
    auto onEvent = [exchange = *this, isLogin, login](WebRequestEvent event, const WebRequestEventArgs& args) {
        if (event == WebRequestEvent::Start) return;
        HttpOutcome outcome = HttpOutcome::Answered;
        // The end is reported even if a handler fails on the answer.
        Guarded("An answer of the account service", [&] {
            if (isLogin ? !LoginSession::Awaits(login) : login != LoginSession::Current().number) {
                CLog::NetLog("An answer to an earlier login is dropped", ProtocolName(exchange.protocolId));
            } else if (event == WebRequestEvent::Failure) {
                outcome = args.MayHaveArrived ? HttpOutcome::Lost : HttpOutcome::Failed;
                Fail(exchange, args.ErrorMessage);
            } else {
                outcome = Take(exchange, args.WebResponse);
            }
        });
        exchange.ended(outcome);
    };
    WebRequestManager::Headers headers;
    if (!session.token.empty() && !isLogin) headers["token"] = session.token;
    WebRequestManager::Instance()->AddWebRequest(url, request.Json(), headers, std::move(onEvent));
}

}
