#pragma once
#include "common/account/HttpProtocol.hpp"

namespace GameFramework {

// A request record of any kind, ready to be sent. None makes a request without a body.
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

// What became of a request. One that is Lost may have taken effect at the service all the same.
enum class HttpOutcome { Answered, Lost, Failed };

// One question to the account service. Its requests alone carry the token of the login that they were sent in.
struct HttpExchange {
    int protocolId = 0;
    std::string url;
    std::string sender; // how log lines name it: "[7]"
    // Gets the whole answer, one that refuses too. Nothing comes when there was no proper answer, or when another login
    // has begun to count meanwhile.
    Callback<void(const std::string& answer)> answered;
    Callback<void(HttpOutcome)> ended; // comes in any case, last

    void Send(const IRequesData& request) const;
};

// Which login counts. Each accepted login has a number of its own, so that late answers are recognised.
struct AcceptedLogin {
    int number = 0;
    std::string token;
};
class LoginSession {
public:
    static const AcceptedLogin& Current() { return current_; }
    // An accepted login.
    static void Begin(std::string token) { current_ = {++lastNumber_, std::move(token)}; }
    // Back to an earlier one, as after a change of the account that failed.
    static void Resume(AcceptedLogin login) { current_ = std::move(login); }

    // The answer to the latest login request counts, and only while somebody waits for it.
    static int AwaitLogin() { return awaited_ = ++lastNumber_; }
    static void ForgetLogin() { awaited_ = 0; }
    static bool Awaits(int login) { return login == awaited_; }

private:
    static inline AcceptedLogin current_;
    static inline int lastNumber_ = 0, awaited_ = 0;
};

}
