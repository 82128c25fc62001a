#pragma once
#include "engine/base/Event.hpp"
#include "engine/base/OrderedMap.hpp"
#include "engine/time/Routine.hpp"

namespace engine {

struct Transfer;

// One request for something that lies elsewhere: http and https addresses, "file://" addresses and plain paths.
//
//     Own<WebRequest> request = Make<WebRequest>(address);
//     request->SetHeader("token", token);
//     if (co_await request->Send()) Show(request->Answer());
//     else LogError(request->ErrorText());
//
// Redirects are followed, but none from https to http, and none at all when the request has a body or headers besides
// "Content-Type": what they hold is for this address alone.
//
// The transfer runs beside the frames; all that is seen of it changes between frames only. Nothing ends it but the other
// side, Abort and the last owner's letting go.
class WebRequest : public Counted {
public:
    explicit WebRequest(std::string address) : address_(std::move(address)) {}
    ~WebRequest() override { Abort(); }

    // Replaces a header of this name.
    void SetHeader(const std::string& name, std::string value) { headers_[name] = std::move(value); }
    // Makes it a POST with these bytes.
    void SetPostData(std::string bytes) { postData_ = std::move(bytes); }
    // With handlers the answer comes to them in pieces of at most 4096 bytes, and is not kept.
    Event<void(std::string_view)> received;

    // Once. True when all went well.
    Result<bool> Send();
    // Waiting for the answer then gives false. Has no effect on a request that has ended.
    void Abort();

    bool Done() const { return outcome_ != Outcome::Pending; }
    bool Succeeded() const { return outcome_ == Outcome::Success; }
    // No answer came, or only a part of it.
    bool NetworkError() const { return outcome_ == Outcome::NetworkError; }
    // It was sent, whether an answer came or not.
    bool ReachedServer() const;
    // An answer came, with a code from 300 on.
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
