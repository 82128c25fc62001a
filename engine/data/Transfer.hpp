#pragma once
#include "engine/data/WebRequest.hpp"
#include <atomic>

namespace engine {

// The part of a web request that runs on another thread. Its results reach the request between frames.
struct Transfer {
    std::string address;
    std::vector<std::string> headers;
    std::optional<std::string> postData;
    bool followsRedirects = true;
    Ref<WebRequest> request;
    std::atomic<bool> aborted = false;
    std::atomic<bool> reachedServer = false;

    void Receive(std::string bytes) const;
    // If there was no network error, the code tells how it went.
    void End(int code, const std::string& networkError = {}) const;
};

// Runs HTTP transfers, all on one thread of their own. If background threads are off, it returns when the transfer is
// over.
void StartTransfer(std::shared_ptr<Transfer> transfer);

}
