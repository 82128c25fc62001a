#pragma once
#include "engine/base/Event.hpp"
#include "engine/base/OrderedMap.hpp"
#include "engine/time/Routine.hpp"

namespace engine {

struct Transfer;

// One request, for an http or https address, a "file://" address or a plain path.
//
//     Own<WebRequest> request = Make<WebRequest>(address);
//     request->SetHeader("token", token);
//     if (co_await request->Send()) Show(request->Answer());
//     else LogError(request->ErrorText());
//
// Redirects are followed, but not from https to http, and not if the request has a body or headers other than
// "Content-Type": those are meant for this address only.
//
// The transfer runs in the background, and its results appear only between frames. Once connected, it has no timeout:
// it ends when the other side ends it, on Abort, or when its last owner lets go.
class WebRequest : public Counted {
public:
    explicit WebRequest(std::string address) : address_(std::move(address)) {}
    ~WebRequest() override { Abort(); }

    // Replaces a header of this name.
    void SetHeader(const std::string& name, std::string value) { headers_[name] = std::move(value); }
    // Makes the request a POST with these bytes.
    void SetPostData(std::string bytes) { postData_ = std::move(bytes); }
    // If there are handlers, they get the answer in pieces of at most 4096 bytes, and it isn't kept.
    Event<void(std::string_view)> received;

    // Call this only once. The result is true if all went well.
    Result<bool> Send();
    // Whoever waits for the answer gets false. Does nothing if the request has ended.
    void Abort();

    bool Done() const { return outcome_ != Outcome::Pending; }
    bool Succeeded() const { return outcome_ == Outcome::Success; }
    // No answer came, or only part of one.
    bool NetworkError() const { return outcome_ == Outcome::NetworkError; }
    // The request was sent, whether or not an answer came.
    bool ReachedServer() const;
    // An answer came, with a code of 300 or above.
    bool HttpError() const { return outcome_ == Outcome::HttpError; }
    const std::string& ErrorText() const { return errorText_; }
    int Code() const { return code_; }
    std::int64_t BytesReceived() const { return bytesReceived_; }
    const std::string& Answer() const { return answer_; }
    const std::string& Address() const { return address_; }

private:
    friend struct Transfer;
    enum class Outcome { Pending, Success, NetworkError, HttpError };
    void Receive(std::string_view bytes);
    void End(Outcome outcome, std::string errorText);

    std::string address_, answer_, errorText_;
    OrderedMap<std::string, std::string> headers_;
    std::optional<std::string> postData_;
    std::shared_ptr<Transfer> transfer_;
    Result<bool> result_;
    Outcome outcome_ = Outcome::Pending;
    int code_ = 0;
    std::int64_t bytesReceived_ = 0;
};

}
