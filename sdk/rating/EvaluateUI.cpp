#include "sdk/rating/EvaluateUI.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/base/Text.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/CanvasScaler.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/ui/GameFrameWorkLang.hpp"
#include "framework/ui/UIModule.hpp"
#include "sdk/reports/ReportManager.hpp"
#include "sdk/user/AppUserManager.hpp"

namespace GameFramework {
namespace {

EvaluateMode ModeOf(const std::string& value) {
    static const std::map<std::string, EvaluateMode> modes = {{"0", EvaluateMode::Close},
                                                              {"1", EvaluateMode::old},
                                                              {"2.1", EvaluateMode::new2Point1},
                                                              {"2.4", EvaluateMode::new2Point4},
                                                              {"2.51", EvaluateMode::new2Point51}};
    auto mode = modes.find(value);
    return mode == modes.end() ? EvaluateMode::new2Point5 : mode->second;
}

int StarsForTheStore(EvaluateMode mode) {
    return mode == EvaluateMode::new2Point5 ? 5 : mode == EvaluateMode::new2Point1 ? 1 : 4;
}

}

void EvaluateUI::Open(const std::string& value, const MakeScreen& makeScreen, Action closeCallback) {
    EvaluateUI& ui = *KZQSDKManager::AddSdkComponent<EvaluateUI>();
    if (!ui.mode_) ui.mode_ = ModeOf(value);
    if (!ui.screen_) ui.Build(makeScreen());
    ui.ShowTexts();
    ui.closeCallback_ = std::move(closeCallback);
    ui.answered_ = false;
    ui.screen_->SetActive(true);
    ui.CountOpening();
}

void EvaluateUI::CountOpening() {
    GlobalData::CheckNewDay();
    GlobalData::LastShowEvaluateUIDay = GlobalData::Day;
    int count = GlobalData::ShowEvaluateUICount + 1;
    GlobalData::ShowEvaluateUICount = count;
    Report(Format("open{0}", count));
    if (count >= AppUserManager::MaxShowEvaluateCount) GlobalData::IsShowEvaluate = 1;
    UserDataPrefs::OnSave();
}

void EvaluateUI::Report(const std::string& label) {
    switch (*mode_) {
    case EvaluateMode::old: return ReportManager::Instance()->ReportEvent("pingjia", label, 0);
    case EvaluateMode::new2Point4:
    case EvaluateMode::new2Point5:
    case EvaluateMode::new2Point1: return ReportManager::Instance()->ReportEvent("xingpinjia", label, 0);
    default: return;
    }
}

void EvaluateUI::FinishForGood() {
    GlobalData::IsShowEvaluate = 1;
    UserDataPrefs::OnSave();
}

void EvaluateUI::Close() {
    screen_->SetActive(false);
    Action callback = closeCallback_; // it may open the screen again
    callback();
}

// ---- The forms

void EvaluateUI::Build(Ref<SceneObject> screen) {
    screen_ = screen ? screen : Instantiate(LoadResource<SceneObject>("UI/EvaluateUI"));
    FitToCanvas();
    outlets_ = OutletsOf(*screen_);
    for (const char* form : {"Old", "New", "XunWenpingjia"})
        if (Ref<SceneObject> group = outlets_.Get(form)) group->SetActive(false);
    if (mode_ == EvaluateMode::new2Point51)
        BuildQuestion();
    else if (mode_ == EvaluateMode::old)
        BuildOld();
    else
        BuildStars();
}

// The template is made for 1080 x 1920, or 950 high in landscape.
void EvaluateUI::FitToCanvas() {
    constexpr float lowest = 950;
    UIModule& ui = GameFrameEntry::GetModule<UIModule>();
    float scale = 1;
    if (Ref<CanvasScaler> scaler = ui.canvas ? ui.canvas->Get<CanvasScaler>() : nullptr) {
        float height = ui.Canvas()->Size().y;
        if (AppSetting::IsPortrait)
            scale = scaler->ReferenceSize().x == 720 ? 0.66f : 1;
        else if (height < lowest)
            scale = height / lowest;
    }
    screen_->SetParent(ui._GetUINode("UIMessage"), KeepPose::Local);
    screen_->transform.SetLocalScale(Vec3(scale));
    screen_->transform.MakeRect().Stretch();
}

void EvaluateUI::BuildQuestion() {
    Show("XunWenpingjia", true);
    OnClick("btnXwNo", [this] { Close(); });
    OnClick("btnXwGoEvaluate", [this] {
        FinishForGood();
        AppUserManager::Instance()->ShowEvaluate();
        Close();
    });
}

void EvaluateUI::BuildOld() {
    Show("Old", true);
    OnClick("btnUnLike", [this] {
        Report("feedback");
        AppUserManager::Instance()->ShowFeedback();
        FinishForGood();
        Close();
    });
    OnClick("btnWait", [this] {
        Report("close");
        Close();
    });
    OnClick("btnGoEvaluate", [this] {
        Report("like");
        AppUserManager::Instance()->ShowEvaluate();
        FinishForGood();
        Close();
    });
}

void EvaluateUI::BuildStars() {
    Show("New", true);
    OnClick("NewBtnFasle", [this] { Close(); });
    OnClick("NewBtnTrue", [this] {
        AppUserManager::Instance()->ShowFeedback();
        Close();
    });
    OnClick("NewBtnNext", [this] {
        Report("close");
        Close();
    });
    for (const char* later : {"NewBtnTrue", "NewBtnFasle", "Choise"}) Show(later, false);
    if (Ref<SceneObject> stars = Find("NoChoise"))
        for (Ref<Button> star : stars->GetAllInTree<Button>(Inactive::Include))
            star->clicked.Add([this, name = star->Node().Name()] { ChooseStars(name); });
}

// Runs at each opening, as the language may have changed.
void EvaluateUI::ShowTexts() {
    if (mode_ == EvaluateMode::new2Point51) {
        SetText("XwTitle", GameFrameWorkLang::Get("EvaluateUI.xunwenTitle"));
        SetText("btnXwNo", GameFrameWorkLang::Get("EvaluateUI.xunwenNo"));
        SetText("btnXwGoEvaluate", GameFrameWorkLang::Get("EvaluateUI.xunwenYes"));
    } else if (mode_ == EvaluateMode::old) {
        if (outlets_.Has("Old_title"))
            SetText("Old_title", GameFrameWorkLang::Get(GameFrameWorkLangKey::Evaluate_Title));
        SetText("btnUnLike", GameFrameWorkLang::Get(GameFrameWorkLangKey::Evaluate_unLike));
        SetText("btnWait", GameFrameWorkLang::Get(GameFrameWorkLangKey::Evaluate_wait));
        SetText("btnGoEvaluate", GameFrameWorkLang::Get(GameFrameWorkLangKey::Evaluate_GoEvaluate));
    } else {
        SetText("New_title", GameFrameWorkLang::Get("EvaluateUI.Title"));
        SetText("New_Des", GameFrameWorkLang::Get("EvaluateUI.Des"));
        SetText("NewBtnFasle", GameFrameWorkLang::Get("EvaluateUI.False"));
        SetText("NewBtnTrue", GameFrameWorkLang::Get("EvaluateUI.True"));
        SetText("NewBtnNext", GameFrameWorkLang::Get("EvaluateUI.Ignore"));
    }
}

// Enough stars lead to the store. With fewer, the player may tell us more.
void EvaluateUI::ChooseStars(const std::string& button) {
    if (std::exchange(answered_, true)) return;
    int stars = ParseInt(button).value_or(0);
    FinishForGood();
    Report(Format("click{0}", stars));
    if (stars >= StarsForTheStore(*mode_)) {
        AppUserManager::Instance()->ShowEvaluate();
        return Close();
    }
    if (Ref<SceneObject> choice = Find("Choise")) {
        auto images = choice->GetAllInTree<Image>(Inactive::Include);
        for (std::size_t i = 0; i < images.size(); ++i) images[i]->Node().SetActive(static_cast<int>(i) < stars);
    }
    for (const char* shown : {"Choise", "NewBtnTrue", "NewBtnFasle"}) Show(shown, true);
    Show("NewBtnNext", false);
}

// ---- Parts of the template

Ref<SceneObject> EvaluateUI::Find(const std::string& name) {
    Ref<SceneObject> part = outlets_.Get(name);
    if (!part) CLog::Error("未找到SceneObject对象,请在UIOutlet中设置:" + name);
    return part;
}

// Works for a text, and for the label on a button.
void EvaluateUI::SetText(const std::string& name, const std::string& content) {
    Ref<SceneObject> part = Find(name);
    if (Ref<Text> text = part ? part->GetInTree<Text>(Inactive::Include) : nullptr) text->SetText(content);
}

void EvaluateUI::OnClick(const std::string& name, Action action) {
    Ref<SceneObject> part = Find(name);
    if (Ref<Button> button = part ? part->Get<Button>() : nullptr) button->clicked.Add(std::move(action));
}

void EvaluateUI::Show(const std::string& name, bool show) {
    if (Ref<SceneObject> part = Find(name)) part->SetActive(show);
}

}
