#include "game/home/account/LoginCtrl.hpp"
#include "common/account/HttpManager.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameStartEntry.hpp"
#include "framework/core/TimeExtend.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/ServerTimeModule.hpp"
#include "game/base/tools/DevLogTool.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/home/MenuTabUI.hpp"
#include "game/home/account/GameEntry.hpp"
#include "game/home/account/LoadingUI.hpp"
#include "game/home/account/MorluControl.hpp"
#include "game/home/account/UserNetControl.hpp"

namespace Proj_vekt {

using UI::MainMenu::LoadingUI;

namespace {

void ShowDialog(const char* text, Action confirmed) {
    LangModule& lang = GameModule::Lang();
    UserNetControl::I().Confirm(lang.Get("Login.Tip"), lang.Get(text), {}, std::move(confirmed),
                                lang.Get("Login.Sure"));
}

// Keys of an account's data: level and goods, the second game, and the time of the last visit.
constexpr const char *GoodsKey = "LocalDataManager", *SecondGameKey = "MorluLocalDataManager",
                     *TimesKey = "CommonGameModuleActivityManager";

int DetailOf(LoginCtrl::LoginFailCode code) {
    switch (code) {
    case LoginCtrl::LoginFailCode::ServerConnection: return 100;
    case LoginCtrl::LoginFailCode::LoginServer: return 200;
    case LoginCtrl::LoginFailCode::ServerCutoverLogin: return 700;
    default: return 0;
    }
}

}

void LoginCtrl::Init(const std::string& baseAddress, const std::string&) {
    LoginProcedureBase::Init(baseAddress, "");
    IsDefaultTouristLogin = true;
    Listen(GlobalEventType::GamePause, {this, &LoginCtrl::OnGamePause});
    Listen(GlobalEventType::ReceiveServerTime, {this, &LoginCtrl::OnServerTime});
    DevLogTool::LogDev("BaseURL:" + baseAddress);
}

void LoginCtrl::SuccessToConnectionServer() {
    DevLogTool::LogDev("服务器验证成功.");
    Login();
}

void LoginCtrl::ShowBindConfirmTips() {
    isBind_ = true;
    AnswerBindQuestion(true);
}

// The account has a game of its own, and only one of the two can continue.
void LoginCtrl::ShowOldUserBindConfirmTips() {
    ReadAccount({GoodsKey, SecondGameKey, TimesKey}, {this, &LoginCtrl::ChooseGame});
}

// If the guest has got further, the player chooses. Otherwise the account's game continues.
void LoginCtrl::ChooseGame(const AccountData& account) {
    auto read = [&](const char* key) { return Json::Parse(account.Get(key)); };
    secondLead_ = MorluControl::I().MorluLevelId() - std::max(read(SecondGameKey)["level"].ToInt(), 1);
    if (!account.Has(GoodsKey)) return AnswerBindQuestion(true); // nobody has played there yet
    const Json goods = read(GoodsKey);
    if (GameModule::LocalData()->LevelID() <= goods["LevelID"].ToInt()) return AnswerBindQuestion(false);
    const std::string summary = Format("{0};{1};{2};{3}", goods["LevelID"].ToInt(), goods["diamondsNum"].ToInt(),
                                       goods["goldNum"].ToInt(), read(TimesKey)["offLineTime"].ToInt64());
    auto answer = [this](bool own) {
        return [self = Ref(this), own] {
            if (!self) return;
            if (!own) self->secondLead_ = 0; // this may be somebody else's phone, so nothing is carried over
            self->AnswerBindQuestion(own);
        };
    };
    UserNetControl::I().Select(summary, answer(true), answer(false), {this, &LoginCtrl::RefuseBindQuestion});
}

// The question doesn't mention the second game. There, the save that got further continues, unless the player gave up
// this device's.
bool LoginCtrl::Brings(const std::string& key, bool own) const {
    return key == SecondGameKey && secondLead_ != 0 ? secondLead_ > 0 : own;
}

// ---- The end of a login

void LoginCtrl::LoginComplete(bool success, const std::string& message) {
    isServiceBack_ = false;
    LoginProcedureBase::LoginComplete(success, message);
    LoadingUI::End();
    CLog::Warning("<color=red>LoginComplete</color>");
    UpdateManager::Instance()->StartRoutine(RefreshAfterLogin());
}

void LoginCtrl::LoginSuccess() {
    DevLogTool::LogDev("登录成功.");
    isLoginFail = false;
    if (!isGameEntered_) return Enter();
    GameStartEntry::EnterGame = true;
    MorluControl::I().manager()->GiveToUser();
    if (std::exchange(isBind_, false)) return ShowDialog("Login.BindOK", [] { DevLogTool::LogDev("绑定成功"); });
    RefreshData();
    CLog::LogByColor(CLog::Green, "切换账号登录成功");
}

void LoginCtrl::RefreshData() {
    Ref<LoadingUI> cover = GameModule::UI().GetUI<LoadingUI>();
    if (!cover) cover = GameModule::UI().Show<LoadingUI>();
    if (cover) cover->RefreshAfterLoad();
    MsgDispatcher::SendMessage(GlobalEventType::RefreshUI);
}

void LoginCtrl::LoginFail(LoginFailCode code, const std::string& message) {
    isBind_ = false;
    LoginProcedureBase::LoginFail(code, message);
    isLoginFail = true;
    UserNetControl::I().SwitchFailed();
    // The game continues and is saved, whatever happens to the dialog.
    if (isGameEntered_) GameStartEntry::EnterGame = true;
    const std::string name = Value(code).ToText();
    if (code == LoginFailCode::SDKCutoverLogin || code == LoginFailCode::ServerCutoverLogin)
        DevLogTool::LogDev(Format("切换账号失败 :{0};loginFailCode:{1}", DetailOf(code), name));
    ShowDialog(isChangeAccount ? "Login.SwitchFail" : "Login.BindFail", [self = Ref(this), code] {
        if (self) self->OnFailConfirmed(code);
    });
    DevLogTool::LogDev(Format("服务器验证失败:{0};loginFailCode:{1}", DetailOf(code), name));
}

void LoginCtrl::OnFailConfirmed(LoginFailCode code) {
    if (!isGameEntered_) return Enter();
    if (code == LoginFailCode::SDKCutoverLogin) isLoginFail = false;
    DevLogTool::LogDev("取消登录.");
}

// ---- A login that has failed, or that the service no longer accepts

void LoginCtrl::OnGamePause(const Values& args) {
    const bool isBack = !args.empty() && !args[0].ToBool();
    if (!isGameEntered_) return;
    if (!isBack && IsLoggedIn() && !IsLoginInvalid) MyUploadUserExt();
    // The game may have started without a network, and the phone keeps it in memory for days.
    if (isBack && isLoginFail && IsIdle()) CommonGameModule::Login::HttpManager::Instance()->RequestServerTime();
}

// The service may respond and still reject the login. In that case, the player isn't asked again for a while.
void LoginCtrl::OnServerTime(const Values&) {
    const bool wasJustAsked = std::abs(LocalNow() - lastAsked_) < TimeExtend::Hour;
    isServiceBack_ = isGameEntered_ && isLoginFail && IsIdle() && !wasJustAsked;
}

void LoginCtrl::AskToLogInAgain() {
    const bool atHome = LevelControl::I().CurPlayState == Constant::PlayStateEnum::StartUI;
    if (!(IsLoginInvalid || isServiceBack_) || !atHome) {
        hasAsked_ = false;
        return;
    }
    Ref<UI::MainMenu::MenuTabUI> home = UIControl::I().MenuTabUI();
    if (hasAsked_ || IsLogining() || !MayCheckServer() || !home || home->IsCovered()) return;
    hasAsked_ = true;
    isServiceBack_ = false; // the service may be gone again
    lastAsked_ = LocalNow();
    ShowDialog("Login.TokenExpired", {&UserNetControl::I(), &UserNetControl::StartLoginRoutine});
}

// ---- The first entry

void LoginCtrl::Enter() {
    GameStartEntry::EnterGame = true; // another login may have reset it meanwhile
    if (!entering_) entering_ = UpdateManager::Instance()->StartRoutine(EnterFirst());
}

Routine LoginCtrl::EnterFirst() {
    co_await EnterGame();
    isGameEntered_ = true;
}

void LoginCtrl::MyUploadUserExt() {
    Ref<LocalDataManager> save = GameModule::LocalData();
    UploadUserExt(Format("{0};{1};{2};{3}", save->LevelID(), save->diamondsNum(), save->goldNum(),
                         ServerTimeModule::I().GetNowTimes()));
}

}
