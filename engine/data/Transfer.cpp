#include "engine/data/Transfer.hpp"
#include "engine/time/Background.hpp"
#include <curl/curl.h>
#include <map>
#include <mutex>
#include <thread>

namespace engine {
namespace {

std::size_t TakeBytes(char* bytes, std::size_t, std::size_t count, void* to) {
    const auto& transfer = *static_cast<const Transfer*>(to);
    if (transfer.aborted) return CURL_WRITEFUNC_ERROR;
    transfer.Receive(std::string(bytes, count));
    return count;
}

// The connection is up, and the request goes out.
int NoteConnection(void* transfer, char*, char*, int, int) {
    static_cast<Transfer*>(transfer)->reachedServer = true;
    return CURL_PREREQFUNC_OK;
}

// A transfer that libcurl carries out.
class Connection {
public:
    explicit Connection(std::shared_ptr<Transfer> transfer) : transfer_(std::move(transfer)) {
        Set(CURLOPT_URL, transfer_->address.c_str());
        Set(CURLOPT_PROTOCOLS_STR, "http,https");
        Set(CURLOPT_FOLLOWLOCATION, transfer_->followsRedirects ? 1L : 0L);
        Set(CURLOPT_REDIR_PROTOCOLS_STR, transfer_->address.starts_with("https://") ? "https" : "http,https");
        Set(CURLOPT_NOSIGNAL, 1L);
        // Otherwise, aborting a transfer waits until its name server answers, and holds up all others and the game.
        Set(CURLOPT_QUICK_EXIT, 1L);
        Set(CURLOPT_ERRORBUFFER, error_);
        Set(CURLOPT_WRITEFUNCTION, &TakeBytes);
        Set(CURLOPT_WRITEDATA, transfer_.get());
        Set(CURLOPT_PREREQFUNCTION, &NoteConnection);
        Set(CURLOPT_PREREQDATA, transfer_.get());
        for (const std::string& header : transfer_->headers) headers_ = curl_slist_append(headers_, header.c_str());
        if (transfer_->postData) {
            Set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(transfer_->postData->size()));
            Set(CURLOPT_POSTFIELDS, transfer_->postData->data());
            // Send the data at once instead of asking the server first.
            headers_ = curl_slist_append(headers_, "Expect:");
        }
        Set(CURLOPT_HTTPHEADER, headers_);
    }
    Connection(const Connection&) = delete;
    ~Connection() {
        curl_easy_cleanup(handle_);
        curl_slist_free_all(headers_);
    }

    CURL* Handle() const { return handle_; }
    bool Aborted() const { return transfer_->aborted; }
    void End(CURLcode result) const {
        long code = 0;
        curl_easy_getinfo(handle_, CURLINFO_RESPONSE_CODE, &code);
        transfer_->End(static_cast<int>(code), result == CURLE_OK ? "" : *error_ ? error_ : curl_easy_strerror(result));
    }

private:
    template<class T>
    void Set(CURLoption option, T value) {
        curl_easy_setopt(handle_, option, value);
    }
    std::shared_ptr<Transfer> transfer_;
    CURL* handle_ = curl_easy_init();
    curl_slist* headers_ = nullptr;
    char error_[CURL_ERROR_SIZE] = "";
};

class Network {
public:
    void Add(std::shared_ptr<Transfer> transfer) {
        {
            std::scoped_lock lock(mutex_);
            added_.push_back(std::move(transfer));
        }
        curl_multi_wakeup(multi_);
    }
    ~Network() {
        stopping_ = true;
        curl_multi_wakeup(multi_);
        thread_.join();
        connections_.clear();
        curl_multi_cleanup(multi_);
    }

private:
    void Run() {
        while (!stopping_) {
            Begin();
            int running = 0, left = 0;
            curl_multi_perform(multi_, &running);
            while (CURLMsg* message = curl_multi_info_read(multi_, &left))
                if (message->msg == CURLMSG_DONE) {
                    connections_.at(message->easy_handle)->End(message->data.result);
                    Drop(message->easy_handle);
                }
            curl_multi_poll(multi_, nullptr, 0, 1000, nullptr);
        }
    }
    void Begin() {
        std::scoped_lock lock(mutex_);
        for (auto& transfer : added_) {
            auto connection = std::make_unique<Connection>(std::move(transfer));
            curl_multi_add_handle(multi_, connection->Handle());
            connections_[connection->Handle()] = std::move(connection);
        }
        added_.clear();
        std::vector<CURL*> aborted;
        for (const auto& [handle, connection] : connections_)
            if (connection->Aborted()) aborted.push_back(handle);
        for (CURL* handle : aborted) Drop(handle);
    }
    void Drop(CURL* handle) {
        curl_multi_remove_handle(multi_, handle);
        connections_.erase(handle);
    }

    CURLM* multi_ = (curl_global_init(CURL_GLOBAL_ALL), curl_multi_init());
    std::mutex mutex_;
    std::vector<std::shared_ptr<Transfer>> added_;
    std::map<CURL*, std::unique_ptr<Connection>> connections_;
    std::atomic<bool> stopping_ = false;
    std::thread thread_{[this] { Run(); }};
};

Network& TheNetwork() {
    static Network network;
    return network;
}

}

void Transfer::Receive(std::string bytes) const {
    Post([request = request, bytes = std::move(bytes)] {
        if (request) request->Receive(bytes);
    });
}

void Transfer::End(int code, const std::string& networkError) const {
    Post([request = request, code, networkError] {
        if (!request) return;
        using Outcome = WebRequest::Outcome;
        request->code_ = code;
        if (!networkError.empty())
            request->End(Outcome::NetworkError, networkError);
        else if (code >= 300)
            request->End(Outcome::HttpError, "The server answered with code " + std::to_string(code));
        else
            request->End(Outcome::Success, {});
    });
}

void StartTransfer(std::shared_ptr<Transfer> transfer) {
    if (HasBackgroundThreads()) return TheNetwork().Add(std::move(transfer));
    // Don't wait for a silent server: the request just stays pending.
    constexpr long patience = 2; // seconds
    Connection connection(std::move(transfer));
    curl_easy_setopt(connection.Handle(), CURLOPT_CONNECTTIMEOUT, patience);
    curl_easy_setopt(connection.Handle(), CURLOPT_LOW_SPEED_LIMIT, 1L);
    curl_easy_setopt(connection.Handle(), CURLOPT_LOW_SPEED_TIME, patience);
    const CURLcode result = curl_easy_perform(connection.Handle());
    if (result != CURLE_OPERATION_TIMEDOUT) connection.End(result);
}

}
