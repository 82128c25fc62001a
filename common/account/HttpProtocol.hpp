#pragma once
#include "engine/base/OrderedMap.hpp"
#include "engine/data/Json.hpp"
#include "framework/core/GameFramework.hpp"

// The protocol between the game and the account service. A request is a JSON object with the fields of its record, or a
// GET if it has none; an answer is {"code": 0, "msg": "", "data": {...}}. Field names are part of the protocol.
namespace GameFramework {

enum class HttpProtocolType {
    Heart = 1,
    ServerTime,
    Login,
    UpLoadPlayerData,
    GetAllPlayerData,
    GetPlayerData,
    DeletePlayerData,
    GetOtherPlayerData,
    UploadCommonData,
    GetCommonData,
    DeleteCommonData,
    Version,
    UserIsExists,
    CutoverLogin,
    LoginOut,
    UploadUserExt,
    LoginForcedBind,
    DataUploaded,
    GetUserAttachment
};
BOOST_DESCRIBE_ENUM(HttpProtocolType, Heart, ServerTime, Login, UpLoadPlayerData, GetAllPlayerData, GetPlayerData,
                    DeletePlayerData, GetOtherPlayerData, UploadCommonData, GetCommonData, DeleteCommonData, Version,
                    UserIsExists, CutoverLogin, LoginOut, UploadUserExt, LoginForcedBind, DataUploaded,
                    GetUserAttachment)

// ---- Requests. A missing text is sent as null.
using RequestText = std::optional<std::string>;

struct RequestLogin {
    RequestText userId, userCategory, userExt, phone, channel, env, packVersion, deviceID, packId, os;
};
BOOST_DESCRIBE_STRUCT(RequestLogin, (),
                      (userId, userCategory, userExt, phone, channel, env, packVersion, deviceID, packId, os))
struct RequestList {
    std::vector<std::string> keys;
};
BOOST_DESCRIBE_STRUCT(RequestList, (), (keys))
struct RequestOtherList {
    std::int64_t uid = 0;
    std::vector<std::string> keys;
};
BOOST_DESCRIBE_STRUCT(RequestOtherList, (), (uid, keys))
struct RequestSendGameData {
    OrderedMap<std::string, std::string> Datas; // the JSON text of each data manager
};
BOOST_DESCRIBE_STRUCT(RequestSendGameData, (), (Datas))
struct CutoverLoginData {
    RequestText userId, guestUserId;
    std::int64_t guestUid = 0;
    bool keepGuestUserId = false;
    RequestText attachment;
};
BOOST_DESCRIBE_STRUCT(CutoverLoginData, (), (userId, guestUserId, guestUid, keepGuestUserId, attachment))
struct LoginOutData {
    int mode = 0;
    RequestText userId;
};
BOOST_DESCRIBE_STRUCT(LoginOutData, (), (mode, userId))
struct UploadUserExtData {
    RequestText userExt;
};
BOOST_DESCRIBE_STRUCT(UploadUserExtData, (), (userExt))

// ---- Answers
template<class T>
struct Response {
    int code = 0;
    std::string msg;
    T data;
    BOOST_DESCRIBE_CLASS(Response, (), (code, msg, data), (), ())
};

struct ServerTimeData {
    std::int64_t nowTime = 0;
};
BOOST_DESCRIBE_STRUCT(ServerTimeData, (), (nowTime))
struct LoginInfoData {
    std::int64_t uid = 0;
    std::string shortId;
    bool isNewPlayer = false;    // the service has just registered the user
    bool isDataUploaded = false; // the service has data of this user
    bool isNewDevice = false;
    std::string userId, attachment, token, userExt, openId;
    int lobby = 0;
    std::vector<int> haroute;
    std::string lobbyHost, param;
};
BOOST_DESCRIBE_STRUCT(LoginInfoData, (),
                      (uid, shortId, isNewPlayer, isDataUploaded, isNewDevice, userId, attachment, token, userExt,
                       openId, lobby, haroute, lobbyHost, param))
struct DataVersionData {
    OrderedMap<std::string, int> version;
};
BOOST_DESCRIBE_STRUCT(DataVersionData, (), (version))
struct ResponseUserExists {
    std::int64_t uid = 0;
    bool exists = false;
};
BOOST_DESCRIBE_STRUCT(ResponseUserExists, (), (uid, exists))
struct GameDataData {
    OrderedMap<std::string, std::string> data;
    OrderedMap<std::string, int> version;
};
BOOST_DESCRIBE_STRUCT(GameDataData, (), (data, version))
struct OtherData {
    std::int64_t uid = 0;
    OrderedMap<std::string, std::string> data;
};
BOOST_DESCRIBE_STRUCT(OtherData, (), (uid, data))
struct BindData {
    std::int64_t uid = 0;
    std::string userId, token, param, lobbyHost;
};
BOOST_DESCRIBE_STRUCT(BindData, (), (uid, userId, token, param, lobbyHost))
struct LoginOutAnswer {
    std::int64_t timeUnReg = 0, uid = 0;
    int state = 0;
    std::string userId;
};
BOOST_DESCRIBE_STRUCT(LoginOutAnswer, (), (timeUnReg, uid, state, userId))
struct UserAttachmentInfo {
    std::string attachment, userId;
};
BOOST_DESCRIBE_STRUCT(UserAttachmentInfo, (), (attachment, userId))
struct AttachmentData {
    std::vector<UserAttachmentInfo> list;
};
BOOST_DESCRIBE_STRUCT(AttachmentData, (), (list))

using ResponseServerTime = Response<ServerTimeData>;
using ResponseLoginInfo = Response<LoginInfoData>;
using ResponseDataVersion = Response<DataVersionData>;
using ResponseGetData = Response<GameDataData>;
using ResponseOtherData = Response<OtherData>;
using ResponseBindInfo = Response<BindData>;
using ResponseLoginOut = Response<LoginOutAnswer>;
using ResponseGetAttachement = Response<AttachmentData>;

}
