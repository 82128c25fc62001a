#include "engine/data/WebRequest.hpp"
#include "engine/data/Files.hpp"
#include "engine/data/Transfer.hpp"
#include "engine/time/Background.hpp"

namespace engine {

Result<bool> WebRequest::Send() {
    if (transfer_) throw Error("A web request can be sent once: " + address_);
    transfer_ = std::make_shared<Transfer>();
    transfer_->address = address_;
    transfer_->postData = postData_;
    transfer_->request = this;
    transfer_->followsRedirects = !postData_;
    for (const auto& [name, value] : headers_) {
        transfer_->headers.push_back(name + ": " + value);
        if (name != "Content-Type") transfer_->followsRedirects = false;
    }

    if (address_.starts_with("http://") || address_.starts_with("https://")) {
        StartTransfer(transfer_);
    } else {
        RunInBackground([transfer = transfer_] {
            constexpr std::string_view scheme = "file://";
            const std::string& address = transfer->address;
            try {
                transfer->Receive(ReadFile(address.starts_with(scheme) ? address.substr(scheme.size()) : address));
                transfer->End(200);
            } catch (const FileError& error) {
                transfer->End(0, error.what());
            }
        });
    }
    return result_;
}

void WebRequest::Abort() {
    if (Done() || !transfer_) return;
    transfer_->aborted = true;
    End(Outcome::NetworkError, "The request was aborted");
}

bool WebRequest::ReachedServer() const { return transfer_ && transfer_->reachedServer; }

void WebRequest::Receive(std::string_view bytes) {
    if (Done()) return;
    bytesReceived_ += static_cast<std::int64_t>(bytes.size());
    if (received.Empty()) {
        answer_ += bytes;
        return;
    }
    constexpr std::size_t largest = 4096;
    // A handler may abort.
    for (; !bytes.empty() && !Done(); bytes.remove_prefix(std::min(largest, bytes.size())))
        received(bytes.substr(0, largest));
}

void WebRequest::End(Outcome outcome, std::string errorText) {
    if (Done()) return;
    outcome_ = outcome;
    errorText_ = std::move(errorText);
    result_.Complete(Succeeded());
}

}
