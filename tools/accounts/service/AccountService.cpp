#include "tools/accounts/service/AccountService.hpp"
#include "engine/base/Log.hpp"
#include "engine/base/Object.hpp"
#include "tools/accounts/service/AccountStore.hpp"
#include <atomic>
#include <condition_variable>
#include <cstdio>
#include <httplib.h>
#include <mutex>
#include <thread>

namespace accounts {

struct AccountService::Server {
    explicit Server(const std::string& file) : store(file) {}

    void Handle(const httplib::Request& request, httplib::Response& response) {
        std::unique_lock lock(mutex);
        const Fault fault = faults ? faults(request.path) : Fault::None;
        if (fault == Fault::Refused) {
            response.status = 500;
            return;
        }
        std::string answer;
        for (int i = fault == Fault::Twice ? 2 : 1; i > 0; --i)
            answer = store
                         .Answer(request.path.substr(Folder.size()), request.get_header_value("token"),
                                 engine::Json::Parse(request.body))
                         .Write();
        if (fault == Fault::Held) {
            ++held;
            released.wait(lock, [this, before = releases] { return releases != before; });
            --held;
            released.notify_all();
        }
        lock.unlock();
        if (fault == Fault::Nonsense) answer = "<html>Welcome to this hotel";
        if (fault == Fault::Empty) answer = R"({"code":0})";
        if (fault == Fault::Cut)
            response.set_content_provider(answer.size(), "application/json",
                                          [](std::size_t, std::size_t, httplib::DataSink&) { return false; });
        else
            response.set_content(answer, "application/json");
    }

    static constexpr std::string_view Folder = "/mini-data";

    AccountStore store;
    std::mutex mutex; // one request at a time
    std::function<Fault(const std::string&)> faults;
    std::condition_variable released;
    int releases = 0;
    std::atomic<std::size_t> held = 0;
    httplib::Server http;
    std::thread thread;
    int port = 0;
};

AccountService::AccountService(const std::string& file) : server_(std::make_unique<Server>(file)) {
    auto handle = [this](const httplib::Request& request, httplib::Response& response) {
        server_->Handle(request, response);
    };
    server_->http.Get(std::string(Server::Folder) + "/.*", handle);
    server_->http.Post(std::string(Server::Folder) + "/.*", handle);
    server_->http.set_exception_handler([](const auto&, httplib::Response& response, std::exception_ptr error) {
        std::fprintf(stderr, "%s\n", engine::Describe(error).c_str());
        response.status = 500;
    });
    server_->http.set_keep_alive_max_count(1); // so that stopping doesn't wait for idle connections
    // With the library's own options a second service could share the port, and take some of the requests.
    server_->http.set_socket_options([](int socket) {
        const int yes = 1;
        setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    });
    // Each held answer keeps a thread busy.
    server_->http.new_task_queue = [] { return new httplib::ThreadPool(32); };
}

AccountService::~AccountService() {
    SetFaults({});
    Release();
    server_->http.stop();
    if (server_->thread.joinable()) server_->thread.join();
}

void AccountService::Start(int port) {
    constexpr const char* host = "127.0.0.1";
    httplib::Server& http = server_->http;
    if (port == 0)
        port = http.bind_to_any_port(host);
    else if (!http.bind_to_port(host, port))
        port = -1;
    if (port < 0) throw engine::Error("The port is taken");
    server_->port = port;
    server_->thread = std::thread([&http] { http.listen_after_bind(); });
    while (!http.is_running()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
}

std::string AccountService::Address() const { return "127.0.0.1:" + std::to_string(server_->port); }

void AccountService::SetFaults(std::function<Fault(const std::string&)> faults) {
    std::scoped_lock lock(server_->mutex);
    server_->faults = std::move(faults);
}

void AccountService::Release() {
    std::unique_lock lock(server_->mutex);
    ++server_->releases;
    server_->released.notify_all();
    server_->released.wait(lock, [this] { return server_->held == 0; });
}

std::size_t AccountService::Held() const { return server_->held; }

std::string AccountService::Stored(const std::string& userId, const std::string& key) {
    std::scoped_lock lock(server_->mutex);
    return server_->store.Stored(userId, key);
}

void AccountService::ExpireTokens() {
    std::scoped_lock lock(server_->mutex);
    server_->store.ExpireTokens();
}

void AccountService::ForgetUsers() {
    std::scoped_lock lock(server_->mutex);
    server_->store.ForgetUsers();
}

}
