#pragma once
#include "common/account/HttpProtocol.hpp"

namespace GameFramework {

// A request record of any kind, ready to be sent. Null makes a request without a body.
class IRequesData {
public:
    IRequesData(std::nullptr_t = nullptr) {}
    template<class Record>
    requires(!std::same_as<Record, IRequesData>) IRequesData(const Record& record)
        : type_(&typeid(Record)), json_(ToJson(record)) {}

    template<class Record>
    bool Is() const {
        return type_ && *type_ == typeid(Record);
    }
    std::string TypeName() const { return type_ ? DottedName(engine::TypeName(*type_)) : "null"; }
    const std::optional<std::string>& Json() const { return json_; }

private:
    const std::type_info* type_ = nullptr;
    std::optional<std::string> json_;
};

// The result of a request. A Lost one may still have taken effect at the service.
enum class HttpOutcome { Answered, Lost, Failed };

// One request to the account service. Only these requests carry the login's token.
struct HttpExchange {
    int protocolId = 0;
    std::string url;
    std::string sender; // how log lines name it: "[7]"
    // Gets the whole answer, even a refusal. Not called if there was no valid answer, or if another login has become
    // the current one meanwhile.
    Callback<void(const std::string& answer)> answered;
    Callback<void(HttpOutcome)> ended; // always called, and last

    void Send(const IRequesData& request) const;
};

// Which login is current. Each accepted login has its own number, so that late answers are recognised.
struct AcceptedLogin {
    int number = 0;
    std::string token;
};
class LoginSession {
public:
    static const AcceptedLogin& Current() { return current_; }
    // Call it when the service has accepted a login.
    static void Begin(std::string token) { current_ = {++lastNumber_, std::move(token)}; }
    // Returns to an earlier login, for example after a failed change of account.
    static void Resume(AcceptedLogin login) { current_ = std::move(login); }

    // Only the answer to the latest login request counts, and only while somebody is waiting for it.
    static int AwaitLogin() { return awaited_ = ++lastNumber_; }
    static void ForgetLogin() { awaited_ = 0; }
    static bool Awaits(int login) { return login == awaited_; }

private:
    static inline AcceptedLogin current_;
    static inline int lastNumber_ = 0, awaited_ = 0;
};

}
