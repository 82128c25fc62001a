#include "game/home/account/UserNetControl.hpp"
#include "engine/data/Preferences.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameStartEntry.hpp"
#include "framework/core/ServiceSettings.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "framework/storage/UserDataPrefs.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/dialogs/TipUI.hpp"
#include "game/home/account/GameEntry.hpp"
#include "game/home/account/LoadingUI.hpp"
#include "game/home/account/LoginCtrl.hpp"
#include "game/home/account/LoginSelectBindUI.hpp"
#include "game/home/account/MorluLocalDataManager.hpp"
#include "sdk/device/AppInfoManager.hpp"
#include "sdk/device/SDKToolManager.hpp"
#include "sdk/user/ILoginProcedure.hpp"

namespace Proj_vekt {

using UI::MainMenu::LoadingUI;

namespace {

constexpr float SyncInterval = 5, CoverTime = 0.7f;
constexpr const char* MorluVarID = MorluLocalDataManager::VarIdKey;

// Returns "" if the host application gives no valid host name.
std::string AccountAddress(const std::string& domain) {
    const std::string local = "http://" + domain;
    if (Services().localAccountService && IsPrivateAddress(local)) return local + "/mini-data";
    const bool isName =
        !domain.empty() && domain.front() != '.' && domain.front() != '-' && std::ranges::all_of(domain, [](char c) {
            return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '.' || c == '-';
        });
    return isName ? "https://" + domain + "/mini-data" : "";
}

}

UserNetControl::UserNetControl() = default;
UserNetControl::~UserNetControl() = default;

void UserNetControl::OnInit() { GameStartEntry::EnterGame = false; }

void UserNetControl::InitUserNetModule() {
    CLog::LogByColor(CLog::Green, "初始化用户网络模块");
    const std::string type = AppInfoManager::Instance()->GetOnlineConfigParams_Override("NetDtype");
    CLog::Warning("DType:", DType::RD, type);
    const std::string domain =
        SDKToolManager::Instance()->GetGameBizDomainStatic_Override("vekt-u", DType::RD, "vekt1");
    const std::string address = AccountAddress(domain);
    CLog::Warning("domain:", domain, address);
    ActiveUpdate = true;
    if (address.empty()) {
        InvalidLoginStatus = true;
        UpdateManager::Instance()->StartRoutine(EnterGame());
        UpdateManager::Instance()->StartRoutine(RefreshAfterLogin());
        return;
    }
    loginCtrl_ = std::make_unique<LoginCtrl>();
    loginCtrl_->Init(address, "");
    CLog::LogByColor(CLog::Green, "当前登录服务器地址: " + address);
    loginCtrl_->CheckServerConnection();
}

std::int64_t UserNetControl::UID() const { return loginCtrl_ ? loginCtrl_->Uid() : 0; }
Ref<LoginCtrl> UserNetControl::loginCtrl() const { return loginCtrl_.get(); }

// ---- The save

void UserNetControl::Updata(float elapseSeconds, float) {
    if (!ActiveUpdate || !GameStartEntry::EnterGame) return;
    if (loginCtrl_) loginCtrl_->AskToLogInAgain();
    syncTimer_ += elapseSeconds;
    if (syncTimer_ <= SyncInterval && !timelySubmit) return;
    timelySubmit = false;
    DataManagerPool::Instance().SaveData();
    CLog::LogByColor(CLog::Green, "数据已同步，等待下一次同步");
    syncTimer_ = std::clamp(syncTimer_ - SyncInterval, 0.0f, SyncInterval);
}

// ---- Another account

void UserNetControl::StartLoginRoutine() {
    if (!loginCtrl_ || loginCtrl_->IsLogining() || switching_) return;
    // If the login has expired, there is no account to switch from. It may have expired during another attempt.
    if (ILoginProcedure::IsLoginInvalid) loginCtrl_->LoginInvalid(HttpErrorCode::TOKEN_NO);
    if (loginCtrl_->IsIdle()) loginCtrl_->isLoginFail = true;
    if (loginCtrl_->isLoginFail)
        LogInAgain();
    else if (loginCtrl_->CanCutoverLogin())
        switching_ = UpdateManager::Instance()->StartRoutine(SwitchAccount());
}

void UserNetControl::LogInAgain() {
    DataManagerPool::Instance().SaveData(); // the game isn't saved while the login runs
    // This comes before the check, which may fail at once and set it back.
    GameStartEntry::EnterGame = false;
    loginCtrl_->isChangeAccount = false;
    GameModule::UI().Show<LoadingUI>();
    if (loginCtrl_->CheckServerConnection()) return;
    BackToGame();
    // There was an attempt a moment ago.
    LangModule& lang = GameModule::Lang();
    Confirm(lang.Get("Login.Tip"), lang.Get("Login.BindFail"), {}, [] {}, lang.Get("Login.Sure"));
}

Routine UserNetControl::SwitchAccount() {
    GameStartEntry::EnterGame = false;
    // Saves made now stay on the device. While being sent, they could pick up the next user's token.
    const AccountType account = std::exchange(ILoginProcedure::accountType, AccountType::None);
    GameModule::UI().Show<LoadingUI>();
    CLog::LogByColor(CLog::Green, "切换账号");
    UserDataPrefs::OnSave();
    DataManagerPool::Instance().SaveData();
    // Waits for the cover: the host's dialog pauses the game, and the player would return to an uncovered home screen.
    co_await Seconds(CoverTime);

    if (!loginCtrl_) co_return;
    lastMorluVarId_ = ThePreferences().GetInt(MorluVarID);
    ThePreferences().Set(MorluVarID, 0);
    loginCtrl_->isChangeAccount = true;
    if (loginCtrl_->CutoverLogin()) co_return;
    SwitchFailed();
    ILoginProcedure::accountType = account;
    BackToGame();
}

void UserNetControl::SwitchFailed() {
    if (std::optional<int> last = std::exchange(lastMorluVarId_, std::nullopt)) ThePreferences().Set(MorluVarID, *last);
}

void UserNetControl::BackToGame() {
    GameStartEntry::EnterGame = true;
    LoadingUI::End();
}

// ---- Questions

void UserNetControl::Confirm(const std::string& title, const std::string& content, Action onCancel, Action onConfirm,
                             const std::string& confirmText) {
    Ref<UI::MainMenu::TipUI> dialog = GameModule::UI().Show<UI::MainMenu::TipUI>();
    if (!dialog) return;
    dialog->SetText(title, content);
    dialog->SetButton(std::move(onCancel), std::move(onConfirm), confirmText, "");
}

void UserNetControl::Select(const std::string& cloudSummary, Action onTourist, Action onCloud, Action onClosed) {
    if (Ref<UI::MainMenu::LoginSelectBindUI> screen = GameModule::UI().Show<UI::MainMenu::LoginSelectBindUI>())
        screen->SetData(cloudSummary, std::move(onTourist), std::move(onCloud), std::move(onClosed));
}

void UserNetControl::IsClearData() {
    Confirm("提示", "您目前是游客账号，是否清空", {}, {this, &UserNetControl::StartLoginRoutine},
            GameModule::Lang().Get("Login.Sure"));
}

void UserNetControl::OnDispose() {
    ILoginProcedure::accountType = AccountType::None;
    if (loginCtrl_) loginCtrl_->Dispose();
    loginCtrl_ = nullptr;
    ActiveUpdate = false;
}

}
