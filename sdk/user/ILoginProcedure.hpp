#pragma once
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// What the current login has led to. From None up data is saved, from Tourist up also kept by the account service.
enum class AccountType { TryGame = 1, OnlyLogin = 2, None = 10, Tourist = 11, Account = 12 };

// The account service's answers to a login that doesn't count any more.
struct HttpErrorCode {
    static constexpr int TOKEN_NO = 1004, TOKEN_INVALID = 1006, TOKEN_Replaced = 1019;
};

// The base of the procedure that logs the player in. The one in use is AppUserManager::LoginProcedure.
class ILoginProcedure : public Object {
public:
    static inline AccountType accountType = AccountType::None;
    // The account service no longer accepts the login; the next successful one clears it.
    static inline bool IsLoginInvalid = false;

    // While a login or a change of the account runs, no data is saved.
    bool IsLogining() const { return isLogining_; }
    void SetIsLogining(bool isLogining);

    virtual void LoginInvalid() {}
    // The same, with its HttpErrorCode.
    virtual void LoginInvalid(int code) {}
    // Registers the procedure. An empty version leaves the reported one as it is.
    virtual void Init(const std::string& address, const std::string& version) = 0;
    // The host's answer: code 1 is success, the text is one for Util::ResolveUserInfo.
    virtual void loginCallback(int code, const std::string& userInfo) = 0;

private:
    bool isLogining_ = false;
};

}
