#pragma once
#include "engine/data/Json.hpp"
#include "engine/scene/Component.hpp"
#include "framework/resources/TaskPool.hpp"
#include <map>

namespace GameFramework {

struct WebRequestEventArgs {
    int SerialId = 0;
    std::string WebRequestUri;
    Value UserData;
    std::string WebResponse; // the body of the answer
    std::string ErrorMessage;
    bool MayHaveArrived = false; // a request that has failed without an answer
};

enum class WebRequestEvent { Start, Success, Failure };
using WebRequestCallback = Callback<void(WebRequestEvent, const WebRequestEventArgs&)>;

// Sends requests to the game's services, 20 at a time. The callback hears of the start and then of the end.
//
//     WebRequestManager::Instance()->AddWebRequest(address, ToJson(order), {this, &Shop::OnAnswer});
class WebRequestManager : public Component {
public:
    static Ref<WebRequestManager> Instance();
    static void Shutdown();

    // A header that all later requests have, such as the account's token. Requests to other parties go without.
    void SetRequestHeader(const std::string& name, std::string value) { headers_[name] = std::move(value); }
    void ClearRequestHeader() { headers_.clear(); }
    float Timeout = 30; // seconds, for requests that are added later

    // Fetches; answers a serial id.
    int AddWebRequest(const std::string& address, WebRequestCallback callback, Value userData = {}, int priority = 0);
    // Posts this body.
    int AddWebRequest(const std::string& address, std::string body, WebRequestCallback callback, Value userData = {},
                      int priority = 0);
    // Posts or, without a body, fetches, with these headers instead of the shared ones.
    using Headers = std::map<std::string, std::string>;
    int AddWebRequest(const std::string& address, std::optional<std::string> body, const Headers& headers,
                      WebRequestCallback callback);
    // Fetches something from a party that the shared headers don't concern.
    int AddForeignRequest(const std::string& address, WebRequestCallback callback);
    // Without a further call of its callback.
    bool RemoveWebRequest(int serialId) { return pool_.RemoveTask(serialId); }
    void RemoveAllWebRequests() { pool_.RemoveAllTasks(); }
    std::vector<TaskInfo> GetAllWebRequestInfos() const { return pool_.GetAllTaskInfos(); }
    int WorkingTaskCapacity() const { return pool_.Capacity; }
    void SetWorkingTaskCapacity(int capacity) { pool_.Capacity = capacity; }

    void OnUpdate() override;

private:
    int Add(const std::string& address, std::optional<std::string> body, const Headers& headers,
            WebRequestCallback callback, Value userData, int priority);

    TaskPool pool_{20};
    Headers headers_;

    BOOST_DESCRIBE_CLASS(WebRequestManager, (Component), (), (), ())
};

}
