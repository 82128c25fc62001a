#pragma once
#include "engine/data/Json.hpp"
#include "tools/accounts/service/Database.hpp"

namespace accounts {

// What the account service knows and decides: users, their devices, logins and saves. User ids and tokens are stored as
// digests, because knowing one is enough to log in.
class AccountStore {
public:
    explicit AccountStore(const std::string& file);

    // The answer to a request: {"code": 0, "data": {...}}. The token comes from the request's header.
    engine::Json Answer(const std::string& path, const std::string& token, const engine::Json& request);

    void ExpireTokens() { database_.Run("delete from tokens"); }
    void ForgetUsers();
    std::string Stored(const std::string& userId, const std::string& key);

private:
    struct Login {
        std::string user; // digest of the user's id
        std::int64_t uid = 0;
    };
    engine::Json LogIn(const engine::Json& request);
    // Throws Refusal if the token isn't valid.
    Login Check(const std::string& token);
    void EndGuest(const Login& login);
    engine::Json Bind(const Login& login, const engine::Json& request);
    engine::Json Unregister(const Login& login, const engine::Json& request);
    engine::Json Update(std::int64_t uid, const engine::Json& datas);
    engine::Json Read(std::int64_t uid, const engine::Json& keys, bool withData);

    Database database_;
};

}
