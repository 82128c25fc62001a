#pragma once
#include "engine/scene/Component.hpp"
#include "framework/resources/TaskPool.hpp"
#include <map>

namespace GameFramework {

struct WebRequestEventArgs {
    int SerialId = 0;
    std::string WebRequestUri;
    Value UserData;
    std::string WebResponse; // the response's body
    std::string ErrorMessage;
    bool MayHaveArrived = false; // it failed without a response, but may have reached the server
};

enum class WebRequestEvent { Start, Success, Failure };
using WebRequestCallback = Callback<void(WebRequestEvent, const WebRequestEventArgs&)>;

// Sends requests to the game's services, 20 at a time. The callback is called at the start and again at the end.
//
//     WebRequestManager::Instance()->AddWebRequest(address, ToJson(order), {this, &Shop::OnAnswer});
class WebRequestManager : public Component {
public:
    static Ref<WebRequestManager> Instance();
    static void Shutdown();

    // Adds a header to all later requests, such as the account's token. Requests to third parties don't get it.
    void SetRequestHeader(const std::string& name, std::string value) { headers_[name] = std::move(value); }
    void ClearRequestHeader() { headers_.clear(); }
    float Timeout = 30; // seconds, for requests added later

    // Sends a GET request and returns a serial id.
    int AddWebRequest(const std::string& address, WebRequestCallback callback, Value userData = {}, int priority = 0);
    // Posts this body.
    int AddWebRequest(const std::string& address, std::string body, WebRequestCallback callback, Value userData = {},
                      int priority = 0);
    // Posts the body or, without one, sends a GET request, with these headers instead of the shared ones.
    using Headers = std::map<std::string, std::string>;
    int AddWebRequest(const std::string& address, std::optional<std::string> body, const Headers& headers,
                      WebRequestCallback callback);
    // Sends a GET request to a third party, without the shared headers.
    int AddForeignRequest(const std::string& address, WebRequestCallback callback);
    // Its callback isn't called any more.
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
