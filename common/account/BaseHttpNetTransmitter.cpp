#include "common/account/BaseHttpNetTransmitter.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"

namespace GameFramework {

void BaseHttpNetTransmitter::AddHttpProtocol(int protocolId, const std::string& url, Handler handler) {
    if (!protocols_.Add(protocolId, {url, std::move(handler)}))
        CLog::NetLog(Format("[{0}]添加协议失败，重复的协议ID[{1}]", id_, protocolId));
}

void BaseHttpNetTransmitter::Send(int protocolId, const IRequesData& request, Callback<void(HttpOutcome)> ended) {
    const Protocol* protocol = protocols_.Find(protocolId);
    if (disposed_)
        CLog::NetLog(Format("http发射器[{0}]已经摧毁", id_));
    else if (!protocol)
        CLog::NetLog(Format("[{0}]未找到协议号[{1}] 的地址URL", id_, protocolId));
    else if (protocol->url.empty())
        CLog::NetLog(Format("[{0}]协议号[{1}]的地址为空", id_, protocolId));
    else {
        CLog::NetLog(Format("[{0}]Send:[{1}] URL[{2}]", id_, protocolId, protocol->url));
        auto answered = [self = Own(this), protocolId](const std::string& answer) {
            self->OnAnswer(protocolId, answer);
        };
        return HttpExchange{protocolId, protocol->url, Format("[{0}]", id_), answered, ended}.Send(request);
    }
    ended(HttpOutcome::Failed);
}

void BaseHttpNetTransmitter::OnAnswer(int protocolId, const std::string& answer) {
    if (disposed_) return CLog::NetLog(Format("http发射器[{0}]已经摧毁", id_));
    if (const Protocol* protocol = protocols_.Find(protocolId)) Handler(protocol->answered)(answer);
}

void BaseHttpNetTransmitter::Dispose() {
    protocols_.Clear();
    disposed_ = true;
}

}
