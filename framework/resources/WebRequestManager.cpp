#include "framework/resources/WebRequestManager.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/WebRequest.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameFrameworkException.hpp"
#include "framework/core/KeptComponent.hpp"
#include "framework/storage/PrivateTexts.hpp"

namespace GameFramework {
namespace {

constexpr std::size_t LargeBody = 10240;
int lastRequest = 0;

class WebRequestTask : public TaskBase {
public:
    WebRequestTask(RoutineHost& host, Own<WebRequest> request, WebRequestCallback callback, Value userData,
                   int priority, float timeout)
        : TaskBase(++lastRequest, priority), host_(host), request_(std::move(request)),
          callback_(std::move(callback)), info_{SerialId, request_->Address(), std::move(userData)}, timeout_(timeout) {
    }

    std::string Description() const override { return info_.WebRequestUri; }

    StartTaskStatus Start() override {
        callback_(WebRequestEvent::Start, info_);
        host_.StartRoutine(Transfer());
        return StartTaskStatus::CanResume;
    }
    void Update(float realElapseSeconds) override {
        waited_ += realElapseSeconds;
        if (waited_ >= timeout_) Fail("Timeout");
    }
    void Fail(const std::string& error) override {
        Cancel();
        info_.ErrorMessage = error;
        info_.MayHaveArrived = request_->ReachedServer() && !request_->HttpError();
        callback_(WebRequestEvent::Failure, info_);
    }
    void Cancel() override {
        Done = true;
        request_->Abort();
    }

private:
    Routine Transfer() {
        bool succeeded = co_await request_->Send();
        if (Done) co_return;
        if (!succeeded) co_return Fail(request_->ErrorText());
        Done = true;
        info_.WebResponse = request_->Answer();
        callback_(WebRequestEvent::Success, info_);
    }

    RoutineHost& host_;
    Own<WebRequest> request_;
    WebRequestCallback callback_;
    WebRequestEventArgs info_;
    float timeout_, waited_ = 0;
};

}

Ref<WebRequestManager> WebRequestManager::Instance() { return KeptComponent<WebRequestManager>("WebRequestManager"); }

void WebRequestManager::Shutdown() {
    Instance()->RemoveAllWebRequests();
    DestroyNow(&Instance()->Node());
}

int WebRequestManager::AddWebRequest(const std::string& address, WebRequestCallback callback, Value userData,
                                     int priority) {
    return Add(address, std::nullopt, headers_, std::move(callback), std::move(userData), priority);
}

int WebRequestManager::AddWebRequest(const std::string& address, std::string body, WebRequestCallback callback,
                                     Value userData, int priority) {
    return Add(address, std::move(body), headers_, std::move(callback), std::move(userData), priority);
}

int WebRequestManager::AddWebRequest(const std::string& address, std::optional<std::string> body,
                                     const Headers& headers, WebRequestCallback callback) {
    return Add(address, std::move(body), headers, std::move(callback), {}, 0);
}

int WebRequestManager::AddForeignRequest(const std::string& address, WebRequestCallback callback) {
    return Add(address, std::nullopt, {}, std::move(callback), {}, 0);
}

int WebRequestManager::Add(const std::string& address, std::optional<std::string> body, const Headers& headers,
                           WebRequestCallback callback, Value userData, int priority) {
    if (address.empty()) throw GameFrameworkException("无效的web地址");
    if (body) CLog::Log("AddWebRequest:" + ForLog(*body));
    if (body && body->size() > LargeBody) CLog::Log(address + "传输的数据大于10KB，请优化数据存储:" + ForLog(*body));
    if (static_cast<int>(pool_.Working().size()) >= pool_.Capacity)
        CLog::Log(LogTAG::GFDefault, Format("当前任务池最大任务代理数量为[{0}],已达到最大上线", pool_.Capacity));
    Own<WebRequest> request = Make<WebRequest>(address);
    request->SetHeader("Content-Type", "application/json;charset=UTF-8");
    for (const auto& [name, value] : headers) request->SetHeader(name, value);
    if (body) request->SetPostData(*std::move(body));
    Own<TaskBase> task =
        Make<WebRequestTask>(*this, request, std::move(callback), std::move(userData), priority, Timeout);
    pool_.AddTask(task);
    return task->SerialId;
}

void WebRequestManager::OnUpdate() { pool_.Update(Time().UnscaledDeltaTime()); }

}
