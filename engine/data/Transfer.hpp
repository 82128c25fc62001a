#pragma once
#include "engine/data/WebRequest.hpp"
#include <atomic>

namespace engine {

// The part of a web request that another thread works on. What it reports reaches the request between frames.
struct Transfer {
    std::string address;
    std::vector<std::string> headers;
    std::optional<std::string> postData;
    bool followsRedirects = true;
    Ref<WebRequest> request;
    std::atomic<bool> aborted = false;
    std::atomic<bool> reachedServer = false;

    void Receive(std::string bytes) const;
    // Without a network error the code tells how it went.
    void End(int code, const std::string& networkError = {}) const;
};

// Runs http transfers, all on one thread of their own. Without background threads the transfer ends within the call.
void StartTransfer(std::shared_ptr<Transfer> transfer);

}
