#pragma once
#include <string_view>

namespace GameFramework {

// The messages that the framework itself defines, with the values they carry.
struct GlobalEventType {
    using Name = std::string_view;

    static constexpr Name VideoButtonStatus = "VideoButtonStatus"; // one value
    static constexpr Name ApplicationWillResignActive = "GF_ApplicationWillResignActive";
    static constexpr Name ShowAdsVideo = "GF_ShowAdsVideo";
    static constexpr Name AdsPlayCallBack = "GF_AdsPlayCallBack"; // one value
    static constexpr Name ShowInterst = "GF_ShowInterst";
    static constexpr Name GlobalVolumeChange = "GlobalVolumeChange"; // voice type, float volume
    static constexpr Name GamePause = "GamePause";                   // bool: the application lost focus
    static constexpr Name NewGamePause = "GF_NewGamePause";          // bool paused, PauseSource
    static constexpr Name GameFocus = "GF_GameFocus";                // bool focused
    static constexpr Name PreLoadStart = "PreLoadStart";
    static constexpr Name AudioPlayStart = "AudioPlayStart"; // int
    static constexpr Name AudioPlayEnd = "AudioPlayEnd";     // int
    static constexpr Name SceneLoadOver = "SceneLoadOver";
    static constexpr Name EnterGame = "EnterGame";
    static constexpr Name ReadyExitGame = "ReadyExitGame"; // the game is about to be left
    static constexpr Name ReruRizaExitLogic = "ReruRizaExitLogic";
    static constexpr Name ExitGame = "ExitGame"; // the game ends: release everything
    static constexpr Name BackGameCollection = "BackGameCollection";
    static constexpr Name AndroidBackKey = "AndroidBackKey";
    static constexpr Name AppChangeTestMode = "AppChangeTestMode"; // int
    static constexpr Name OpenUI = "OpenUI";                       // one value
    static constexpr Name CloseUI = "CloseUI";                     // one value
    static constexpr Name GameEnterNewDay = "GameEnterNewDay";     // int, int
    static constexpr Name CutoverLoginSuccess = "GF_CutoverLoginSuccess";
    static constexpr Name GF_UIButtonClick = "GF_UIButtonClick";          // one value
    static constexpr Name HttpWebRequestError = "GF_HttpWebRequestError"; // two values
    static constexpr Name HttpServerErrorCode = "GF_HttpServerErrorCode"; // int code, text
    static constexpr Name ReceiveServerTime = "GF_ReceiveServerTime";     // int64 server time
    static constexpr Name ReceiveLogin = "GF_ReceiveLogin";               // one value
    static constexpr Name ReceiveLoginOut = "GF_ReceiveLoginOut";         // int
    static constexpr Name ReceiveGameDataVer = "GF_ReceiveGameDataVer";
    static constexpr Name LoginSynDataOver = "GF_LoginSynDataOver";
    static constexpr Name ReceiveDataUploaded = "GF_ReceiveDataUploaded";
    static constexpr Name ReceiveGetOtherGameData = "GF_ReceiveGetOtherGameData"; // int64, data
    static constexpr Name ReceiveUserAttachment = "GF_ReceiveUserAttachment";     // one value
    static constexpr Name ServerBindOver = "GF_ServerBindOver";                   // one value
    static constexpr Name LoginForcedbind = "GF_LoginForcedbind";
};

}
