#include "sdk/user/AppUserManager.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/base/Log.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/PrivateTexts.hpp"
#include "framework/ui/UIModule.hpp"
#include "sdk/Util.hpp"
#include "sdk/device/AppInfoManager.hpp"
#include "sdk/device/SDKToolManager.hpp"

namespace GameFramework {
namespace {

using LogTAG::SDK;

// What a dynamic link passes to the person who opens it.
struct DynamicLinksData {
    std::string title, content, urlparam;
};
BOOST_DESCRIBE_STRUCT(DynamicLinksData, (), (title, content, urlparam))

}

void AppUserManager::OnCreated() {
    if (Ref<SceneObject> banner = LoadResource<SceneObject>("AntiAddiction"))
        antiAddiction_ = Instantiate(banner, &Node())->Get<IAntiAddiction>();
    InitUserManager();
}

void AppUserManager::InitUserManager() {
    driveEvaluate_ = nullptr;
    // The end of a game removes all listeners in the program, but not every start follows one.
    MsgDispatcher::EventHandler handler{this, &AppUserManager::HttpServerErrorCode};
    MsgDispatcher::RemoveEventListener(GlobalEventType::HttpServerErrorCode, handler);
    MsgDispatcher::AddEventListener(GlobalEventType::HttpServerErrorCode, handler);
}

// ---- Login

bool AppUserManager::IsUseServer() {
    return ILoginProcedure::accountType >= AccountType::Tourist && !ILoginProcedure::IsLoginInvalid;
}

bool AppUserManager::ShowLogin_Override() { return !AppSetting::IsVersionPackage && ShowLogin(); }

void AppUserManager::LoginComStatic_Override(int inOrOut,
                                             Callback<void(int code, const std::string& userInfo)> callback) {
    loginCallBack_ = std::move(callback);
    LoginComStatic(inOrOut);
}

void AppUserManager::loginCallback(std::string text) {
    CLog::Log(SDK, "Login:收到登陆回调" + WithoutSecrets(text));
    Json answer = Util::DataParse(text);
    if (!answer.IsObject()) engine::LogWarning("登录回调数据解析异常: The answer is no JSON object");
    int code = answer["code"].ToInt();
    std::string userInfo = answer["userInfo"].ToText();
    if (LoginProcedure)
        LoginProcedure->loginCallback(code, userInfo);
    else
        engine::LogWarning("登录流程为null");
    std::exchange(loginCallBack_, nullptr)(code, userInfo);
}

// Nobody waits for these; parsing them logs their content.
void AppUserManager::loginAppServerCallback(std::string text) { Util::DataParse(text); }
void AppUserManager::loginUploadUserDataCallback(std::string text) { Util::DataParse(text); }
void AppUserManager::loginGetUserDataCallback(std::string text) { Util::DataParse(text); }

// An expired or replaced login shows in the error codes from the account service.
void AppUserManager::HttpServerErrorCode(const Values& args) {
    if (args.size() < 2) return;
    int code = args[0].ToInt();
    if (code != HttpErrorCode::TOKEN_NO && code != HttpErrorCode::TOKEN_INVALID &&
        code != HttpErrorCode::TOKEN_Replaced)
        return;
    ILoginProcedure::IsLoginInvalid = true;
    if (!LoginProcedure) return;
    LoginProcedure->LoginInvalid();
    LoginProcedure->LoginInvalid(code);
}

// ---- Sharing

bool AppUserManager::IsShowShare_Override() { return !AppSetting::IsVersionPackage && IsShowShare(); }

void AppUserManager::ShowShare(const std::string& defaultTitle) {
    std::string title = AppInfoManager::Instance()->GetOnlineConfigParams("EnShare"), link = GetShareUrl();
    title = (title.empty() ? defaultTitle : title) + link;
    ShareText(title, title, link);
}

void AppUserManager::FirebaseDynamicLinks(const std::string& title, const std::string& content,
                                          const std::string& urlparam) {
    GameShareDynamicLinks(ToJson(DynamicLinksData{title, content, urlparam}));
}

bool AppUserManager::IsShowGameCollection() { return AppInfoManager::Instance()->ShowMoreGameStatic(); }

// ---- Advice on healthy play

bool AppUserManager::HasPageForAdvice() { return SDKToolManager::Instance()->GetAppInfoPageVersion() == 2; }

void AppUserManager::ShowAntiAddiction(bool isTop, float offsetY, const std::string& color, const std::string& text) {
    if (HasPageForAdvice()) return CLog::Log(SDK, "显示防沉迷失败----启用公共信息页");
    if (!antiAddiction_) return;
    UIModule& ui = GameFrameEntry::GetModule<UIModule>();
    antiAddiction_->InitAntiAddiction(ui._GetUINode("UIMessage"), ui.UIRoot->transform.Rect().Rectangle(), isTop,
                                      offsetY);
    antiAddiction_->ShowAntiAddiction(color, text);
}

void AppUserManager::CloseAntiAddiction() {
    if (!HasPageForAdvice() && antiAddiction_) antiAddiction_->CloseAntiAddiction();
}

}
