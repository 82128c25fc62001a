#include "common/account/LoginOutUI.hpp"
#include "engine/app/Application.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/base/Text.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/LineGroup.hpp"
#include "engine/ui/Text.hpp"
#include "engine/ui/Toggle.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/HostServices.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/ui/GameFrameWorkLang.hpp"
#include "framework/ui/LangModule.hpp"
#include "framework/ui/UIModule.hpp"

namespace CommonGameModule::Login {

Ref<LoginOutUI> LoginOutUI::Create(Ref<ResourceCollection> resources) {
    if (!resources)
        if (Ref<SceneObject> builtIn = LoadResource<SceneObject>("ResourceCollection"))
            resources = builtIn->Get<ResourceCollection>();
    Ref<SceneObject> source;
    if (resources && resources->domainGroup != DomainGroup::None)
        source = AppSetting::IsPortrait ? resources->LoginoutUIV : resources->LoginoutUIH;
    if (source)
        CLog::Log(LogTAG::Login, Format("注销登录采取域名[{0}]的资源[{1}]", resources->domainGroup, source->Name()));
    else
        source = LoadResource<SceneObject>(AppSetting::IsPortrait ? "LogoutUIV" : "LogoutUIH");
    return Instantiate(source)->GetOrAdd<LoginOutUI>();
}

void LoginOutUI::OnCreated() {
    Node().SetParent(GameFrameEntry::GetModule<UIModule>()._GetUINode("UIMessage"), KeepPose::Local);
    Node().transform.SetLocalScale(Vec3(1));
    Node().transform.MakeRect().Stretch();

    outlets_ = OutletsOf(Node());
    for (const char* name : {"LogoutProtocolPanel", "confirmPanel1", "confirmPanel2", "LogoutSuc", "LogoutFail"})
        panels_.push_back(FindObject(name));
    if (!AppSetting::IsPortrait) tipsGroup_ = FindObject("TipsgGroup");
    toggle_ = Find<Toggle>("ToggleChoise");
    timerNode_ = FindObject("LogoutTimer");
    timerText_ = Find<Text>("LogoutTimerText");
    logoutButton_ = FindObject("BtnLogout");

    if (Ref<SceneObject> root = FindObject("LoginUIRoot")) {
        loading_ = Instantiate(LoadResource<SceneObject>("UI/LoadingUI"), root);
        root->SetActive(true);
        loading_->transform.MakeRect().Stretch();
        loading_->SetActive(false);
    }

    if (Ref<Button> policy = Find<Button>("Btnyszc")) Host().BindFunctionBtn(SDKOpenFunction::ShowPolicy, {policy}, {});
    if (toggle_) toggle_->changed.Add([this](bool) { RefreshLogoutButton(); });
    OnClick("BtnLogout", [this] { ShowPanel(FirstQuestion); });
    OnClick("BtnConfirmPanel1True", [this] { ShowPanel(LastQuestion); });
    OnClick("BtnConfirmPanel2Logout", [this] {
        SetActive(loading_, true);
        onConfirm_(); // it may report the result at once
    });
    OnClick("BtnQuitGame", [] { TheApplication().Quit(); });
    for (const char* name : {"BtnCancel", "BtnConfirmPanel1Cancel", "BtnConfirmPanel2Cancel", "BtnLogoutFailClose"})
        OnClick(name, [this] { Node().SetActive(false); });
}

void LoginOutUI::OnStarted() {
    const ELangType language = LangModule::LangTypeStatic;
    const bool wide = language == ELangType::ZH_CN || language == ELangType::ZH_TW || language == ELangType::KO;
    if (tipsGroup_ && wide) tipsGroup_->Get<VerticalGroup>()->spacing = 40;
}

void LoginOutUI::Show(Action onConfirm) {
    HideLoading();
    ShowPanel(Agreement);
    SetActive(timerNode_, true);
    SetActive(logoutButton_, false);
    onConfirm_ = std::move(onConfirm);
    timeLeft_ = 15;
}

void LoginOutUI::OnUpdate() {
    if (timeLeft_ <= 0) return;
    timeLeft_ -= engine::Time().DeltaTime();
    const std::string label = GameFrameWorkLang::Get("Logout.uninstall");
    if (timeLeft_ > 0) {
        if (timerText_) timerText_->SetText(Format("{0}({1})", label, static_cast<int>(timeLeft_)));
        return;
    }
    if (timerText_) timerText_->SetText(label);
    RefreshLogoutButton();
}

void LoginOutUI::RefreshLogoutButton() {
    const bool ready = timeLeft_ <= 0 && toggle_ && toggle_->IsOn();
    SetActive(timerNode_, !ready);
    SetActive(logoutButton_, ready);
}

void LoginOutUI::ShowPanel(int index) {
    for (int i = 0; i < static_cast<int>(panels_.size()); ++i) SetActive(panels_[i], i == index);
}

void LoginOutUI::LoginOutComplete(bool success) {
    HideLoading();
    ShowPanel(success ? Success : Failure);
}

// ---- Parts of the template

Ref<SceneObject> LoginOutUI::FindObject(const std::string& name) const {
    Ref<SceneObject> object = outlets_.Get(name);
    if (!object) CLog::Error("未找到SceneObject对象,请在UIOutlet中设置:" + name);
    return object;
}

template<class T>
Ref<T> LoginOutUI::Find(const std::string& name) const {
    Ref<SceneObject> object = FindObject(name);
    return object ? object->Get<T>() : nullptr;
}

void LoginOutUI::SetActive(const Ref<SceneObject>& object, bool active) {
    if (object) object->SetActive(active);
}

void LoginOutUI::OnClick(const std::string& name, Action action) {
    if (Ref<Button> button = Find<Button>(name)) button->clicked.Add(std::move(action));
}

}
