#pragma once
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// The result of the current login. From None up, data is saved; from Tourist up, the account service keeps it, too.
enum class AccountType { TryGame = 1, OnlyLogin = 2, None = 10, Tourist = 11, Account = 12 };

// The account service's error codes for a login that is no longer valid.
struct HttpErrorCode {
    static constexpr int TOKEN_NO = 1004, TOKEN_INVALID = 1006, TOKEN_Replaced = 1019;
};

// The base class of the procedure that logs the player in. The one in use is AppUserManager::LoginProcedure.
class ILoginProcedure : public Object {
public:
    static inline AccountType accountType = AccountType::None;
    // True once the account service no longer accepts the login; the next successful login clears it.
    static inline bool IsLoginInvalid = false;

    // True during a login or a change of account; no data is saved then.
    bool IsLogining() const { return isLogining_; }
    void SetIsLogining(bool isLogining);

    virtual void LoginInvalid() {}
    // The same, with its HttpErrorCode.
    virtual void LoginInvalid(int code) {}
    // Registers the procedure. If the version is empty, the reported one stays as it is.
    virtual void Init(const std::string& address, const std::string& version) = 0;
    // The host's answer. Code 1 means success; Util::ResolveUserInfo reads the text.
    virtual void loginCallback(int code, const std::string& userInfo) = 0;

private:
    bool isLogining_ = false;
};

}
