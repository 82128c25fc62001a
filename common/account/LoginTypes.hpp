#pragma once
#include "framework/core/GameFramework.hpp"
#include "sdk/user/LoginUserData.hpp"
#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>
#include <optional>
#include <vector>

// The types used in a login. The analytics service knows the states by their full names, so keep the namespace.
namespace CommonGameModule::Login {
using namespace GameFramework;

enum class LoginFSMEvent {
    GoCheckServerConnection = 1,
    GoLoginSdk,
    GoCutoverLogin,
    LoginCallback, // with an SdkLoginCallBackInfo
    LoginOut,
    LoginBindResult, // with a bool: whether the guest's data goes to the account; without one, the player stays a guest
    LoginInvalid
};

enum class LoginFailCode {
    unknown,
    ServerConnection,
    LoginSDK,
    LoginServer,
    SynData,
    SDKCutoverLogin, // any failure during a change of account
    ServerCutoverLogin,
    CheckConnectionOften,
    FSMStateError
};
BOOST_DESCRIBE_ENUM(LoginFailCode, unknown, ServerConnection, LoginSDK, LoginServer, SynData, SDKCutoverLogin,
                    ServerCutoverLogin, CheckConnectionOften, FSMStateError)

// The host and the analytics service know them by these numbers.
enum class SdkLoginType { CutoverLogin, Login };
enum class OSType { Android, IOS, Editor, Other };
BOOST_DESCRIBE_ENUM(OSType, Android, IOS, Editor, Other)

// What a login sends on the message bus.
struct LoginEvent {
    static constexpr std::string_view LoginProgress = "LoginProgress"; // with a User_LoginProgress
    static constexpr std::string_view CutOverLogin = "CutOverLogin";   // the host's dialog for another account opens
};

enum class User_LoginProgress {
    E_CheckServerConnection_Begin,
    E_CheckServerConnection_Failed,
    E_CheckServerConnection_Success,
    E_LoginSDK_Begin,
    E_LoginSDK_Failed, // also if anything else fails
    E_LoginSDK_Success,
    E_LoginServer_Begin,
    E_LoginServer_Failed,
    E_LoginServer_Success,
    E_Lobby_Connect,
    E_Lobby_ConnectFailed,
    E_Lobby_BeginLogin,
    E_Lobby_LoginFailed,
    E_Lobby_LoginSuccess
};

// The logged-in user, as known to the account service and the host.
struct LoginUseInfo {
    std::int64_t Uid = 0;
    std::string shortId;
    bool IsNewPlayer = false; // the service has no data for this user yet
    bool IsNewDevice = false;
    std::string UserId, Attachment, Token, userExt, OpenId;
    std::vector<int> haroute;
    int Lobby = 0;
    std::string LobbyHost, Param;
    std::optional<LoginUserData> sdkUserData;
};

// A guest has no account at the host, only this device.
constexpr const char* GuestType = "0";
inline bool IsGuest(const std::optional<LoginUserData>& user) { return user && user->type == GuestType; }

// The device, as the login request describes it.
struct LoginExt {
    std::optional<std::string> os, network, device, appver, deviceModel, nickName, platform, channel, country;
};
BOOST_DESCRIBE_STRUCT(LoginExt, (), (os, network, device, appver, deviceModel, nickName, platform, channel, country))

struct SdkLoginCallBackInfo {
    int Code = 0; // 1 is success
    std::string UserData;
};

}
