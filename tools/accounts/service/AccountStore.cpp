#include "tools/accounts/service/AccountStore.hpp"
#include <chrono>
#include <openssl/evp.h>
#include <random>

namespace accounts {

using engine::Json;

namespace {

constexpr int NoToken = 1004, InvalidToken = 1006, ReplacedToken = 1019, WrongRequest = 1100, UnknownPath = 1101;

struct Refusal {
    int code;
    const char* message;
};

std::string Hex(const unsigned char* bytes, std::size_t count) {
    std::string text;
    for (std::size_t i = 0; i < count; ++i) {
        text += "0123456789abcdef"[bytes[i] >> 4];
        text += "0123456789abcdef"[bytes[i] & 15];
    }
    return text;
}

std::string Digest(const std::string& secret) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    EVP_Digest(secret.data(), secret.size(), digest, &size, EVP_sha256(), nullptr);
    return Hex(digest, size);
}

std::string NewToken() {
    std::random_device chance;
    unsigned char bytes[32];
    for (unsigned char& byte : bytes) byte = static_cast<unsigned char>(chance());
    return Hex(bytes, sizeof bytes);
}

std::int64_t Now() {
    using namespace std::chrono;
    return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

Json Object(std::initializer_list<std::pair<const char*, Json>> fields) {
    Json object;
    for (const auto& [key, value] : fields) object.Set(key, value);
    return object;
}

}

AccountStore::AccountStore(const std::string& file) : database_(file) {
    for (const char* table : {
             "users (uid integer primary key autoincrement, uploaded integer default 0, ext text default '', "
             "seen integer default 0)",
             // Which ids may log in as which user. A bound guest's id ends when its account is used.
             "ids (id text primary key, uid integer, isGuest integer, boundGuest text default '')",
             "devices (uid integer, device text, primary key (uid, device))",
             "tokens (token text primary key, id text, uid integer, device text, replaced integer default 0)",
             "saves (uid integer, key text, json text, version integer, primary key (uid, key))",
         })
        database_.Run(std::string("create table if not exists ") + table);
}

Json AccountStore::Answer(const std::string& path, const std::string& token, const Json& request) {
    Json answer = Object({{"code", 0}, {"msg", ""}});
    database_.Run("begin");
    try {
        auto data = [&]() -> Json {
            if (path == "/sys/nowTime") return Object({{"nowTime", Now()}});
            if (path == "/auth/login") return LogIn(request);
            const Login login = Check(token);
            if (path == "/data/private/version") return Read(login.uid, request["keys"], false);
            if (path == "/data/private/get") return Read(login.uid, request["keys"], true);
            if (path == "/data/private/update") return Update(login.uid, request["Datas"]);
            if (path == "/data/visit/get") {
                Json other = Read(request["uid"].ToInt64(), request["keys"], true);
                return Object({{"uid", request["uid"].ToInt64()}, {"data", other["data"]}});
            }
            if (path == "/data/bind") return Bind(login, request);
            if (path == "/data/unreg") return Unregister(login, request);
            if (path == "/data/user/uploaded") {
                database_.Run("update users set uploaded = 1 where uid = ?", {login.uid});
                return Json();
            }
            if (path == "/data/user/ext") {
                database_.Run("update users set ext = ? where uid = ?", {request["userExt"].ToText(), login.uid});
                return Json();
            }
            if (path == "/data/attachment/get") return Object({{"list", Json(Json::List())}});
            throw Refusal{UnknownPath, "Nothing is offered here"};
        }();
        answer.Set("data", data);
        database_.Run("commit");
    } catch (const Refusal& refusal) {
        database_.RollBack();
        return Object({{"code", refusal.code}, {"msg", refusal.message}});
    } catch (...) {
        database_.RollBack();
        throw;
    }
    return answer;
}

std::string AccountStore::Stored(const std::string& userId, const std::string& key) {
    const auto found =
        database_.Run("select json from saves join ids using (uid) where id = ? and key = ?", {Digest(userId), key});
    return found.empty() ? "" : found[0][0].text;
}

Json AccountStore::LogIn(const Json& request) {
    const std::string userId = request["userId"].ToText(), device = Digest(request["deviceID"].ToText());
    if (userId.empty()) throw Refusal{WrongRequest, "Who logs in?"};
    const std::string id = Digest(userId);

    auto known = database_.Run("select uid from ids where id = ?", {id});
    if (known.empty()) {
        database_.Run("insert into users default values");
        const std::int64_t isGuest = request["channel"].ToText() == "0";
        database_.Run("insert into ids (id, uid, isGuest) values (?, ?, ?)", {id, database_.LastId(), isGuest});
        known = database_.Run("select uid from ids where id = ?", {id});
    }
    const std::int64_t uid = known[0][0].Number();
    const auto user = database_.Run("select uploaded, ext, seen from users where uid = ?", {uid})[0];
    // The answer to the first login may have been lost.
    const bool isNewPlayer = user[2].Number() == 0;
    const bool knowsDevice =
        !database_.Run("select 1 from devices where uid = ? and device = ?", {uid, device}).empty();
    database_.Run("insert or ignore into devices values (?, ?)", {uid, device});

    // A user plays on one device at a time.
    const std::string token = NewToken();
    database_.Run("update tokens set replaced = 1 where uid = ? and device <> ?", {uid, device});
    database_.Run("delete from tokens where id = ? and device = ?", {id, device});
    database_.Run("insert into tokens (token, id, uid, device) values (?, ?, ?, ?)", {Digest(token), id, uid, device});
    return Object({{"uid", uid},
                   {"shortId", std::to_string(uid)},
                   {"isNewPlayer", isNewPlayer},
                   {"isDataUploaded", user[0].Number() != 0},
                   // Makes the device replace its data with the service's. There is none for a new user.
                   {"isNewDevice", !isNewPlayer && !knowsDevice},
                   {"userId", userId},
                   {"attachment", ""},
                   {"token", token},
                   {"userExt", user[1].text},
                   {"openId", ""},
                   {"lobby", 0},
                   {"haroute", Json(Json::List())},
                   {"lobbyHost", ""},
                   {"param", ""}});
}

AccountStore::Login AccountStore::Check(const std::string& token) {
    if (token.empty()) throw Refusal{NoToken, "No token"};
    const auto found = database_.Run("select id, uid, replaced from tokens where token = ?", {Digest(token)});
    if (found.empty()) throw Refusal{InvalidToken, "The login has ended"};
    if (found[0][2].Number() != 0) throw Refusal{ReplacedToken, "The user has logged in on another device"};
    Login login{found[0][0].text, found[0][1].Number()};
    database_.Run("update users set seen = 1 where uid = ? and seen = 0", {login.uid});
    EndGuest(login);
    return login;
}

// The device that bound its guest may have missed the answer, and continue as the guest. Once it uses the account, it
// has heard of it.
void AccountStore::EndGuest(const Login& login) {
    const auto account = database_.Run("select boundGuest from ids where id = ? and boundGuest <> ''", {login.user});
    if (account.empty()) return;
    database_.Run("delete from ids where id = ?", {account[0][0].text});
    database_.Run("delete from tokens where id = ?", {account[0][0].text});
    database_.Run("update ids set boundGuest = '' where id = ?", {login.user});
}

Json AccountStore::Bind(const Login& login, const Json& request) {
    const std::string userId = request["userId"].ToText(), guest = Digest(request["guestUserId"].ToText());
    const std::int64_t guestUid = request["guestUid"].ToInt64();
    if (Digest(userId) != login.user) throw Refusal{WrongRequest, "The account belongs to somebody else"};
    if (database_.Run("select 1 from ids where id = ? and uid = ? and isGuest = 1", {guest, guestUid}).empty())
        throw Refusal{WrongRequest, "There is no such guest"};
    // This guest may have been bound before without the device hearing of it: that account starts over.
    database_.Run("delete from tokens where id in (select id from ids where boundGuest = ?)", {guest});
    database_.Run("delete from ids where boundGuest = ?", {guest});
    const std::string boundGuest = request["keepGuestUserId"].ToBool() ? "" : guest;
    database_.Run("update ids set uid = ?, boundGuest = ? where id = ?", {guestUid, boundGuest, login.user});
    database_.Run("update tokens set uid = ? where id = ?", {guestUid, login.user});
    return Object({{"uid", guestUid}, {"userId", userId}, {"token", ""}, {"param", ""}, {"lobbyHost", ""}});
}

void AccountStore::ForgetUsers() {
    for (const char* table : {"users", "ids", "devices", "tokens", "saves"})
        database_.Run(std::string("delete from ") + table);
}

Json AccountStore::Unregister(const Login& login, const Json& request) {
    const std::string userId = request["userId"].ToText();
    if (Digest(userId) != login.user) throw Refusal{WrongRequest, "The account belongs to somebody else"};
    for (const char* table : {"users", "ids", "devices", "tokens", "saves"})
        database_.Run(std::string("delete from ") + table + " where uid = ?", {login.uid});
    constexpr int unregistered = 2;
    return Object({{"timeUnReg", Now()}, {"uid", login.uid}, {"state", unregistered}, {"userId", userId}});
}

Json AccountStore::Update(std::int64_t uid, const Json& datas) {
    for (const std::string& key : datas.Keys())
        database_.Run("insert into saves values (?, ?, ?, 1) on conflict do update set json = excluded.json, "
                      "version = version + 1",
                      {uid, key, datas[key].ToText()});
    Json keys{Json::List()};
    for (const std::string& key : datas.Keys()) keys.Append(key);
    return Read(uid, keys, false);
}

Json AccountStore::Read(std::int64_t uid, const Json& keys, bool withData) {
    // These are objects, even when empty.
    Json version = Json::Parse("{}"), data = version;
    for (const Json& key : keys.Items())
        for (const auto& row :
             database_.Run("select json, version from saves where uid = ? and key = ?", {uid, key.ToText()})) {
            version.Set(key.ToText(), row[1].Number());
            data.Set(key.ToText(), row[0].text);
        }
    return withData ? Object({{"data", data}, {"version", version}}) : Object({{"version", version}});
}

}
