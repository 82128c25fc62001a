#include "sdk/user/AntiAddiction.hpp"
#include "engine/base/Text.hpp"
#include "engine/ui/Text.hpp"
#include "framework/core/CLog.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/ui/LangModule.hpp"
#include "sdk/device/SDKToolManager.hpp"
#include "sdk/user/AppUserManager.hpp"

namespace GameFramework {
namespace {

constexpr double ScrollSeconds = 20;
constexpr float StripHeight = 50;

std::string Advice() {
    std::string text =
        "抵制不良游戏,拒绝盗版游戏.注意自我保护,谨防受骗上当.适度游戏益脑,沉迷游戏伤身.合理安排时间,享受健康生活。";
    if (AppUserManager::Instance()->GetUnderAgeLimitLevelStatic() == 0)
        text += "本游戏适合8周岁(含)以上的用户使用，为了您的健康，请合理控制游戏时间。";
    return text;
}

}

void AntiAddiction::InitAntiAddiction(Ref<SceneObject> parent, const Rect& screen, bool isTop, float offsetY) {
    if (hasShown_) return;
    width_ = screen.width;
    Node().SetParent(parent, KeepPose::Local);
    Node().transform.SetLocalScale(Vec3(1));
    RectTransform& strip = Node().transform.Rect();
    const bool besideNotch = AppSetting::IsBangs && !AppSetting::IsPortrait;
    strip.SetWidth(screen.width + (besideNotch ? 2 * AppSetting::BangsPixel : 0));
    strip.SetAnchoredPosition({0, isTop ? offsetY : -(screen.height - StripHeight + offsetY)});
}

void AntiAddiction::ShowAntiAddiction(const std::string& color, const std::string& text) {
    if (hasShown_) return CLog::Log("已经显示过防沉迷提示了");
    hasShown_ = true;
    if (!CheckCanShow()) return;
    Ref<Text> line = AntiAddictionTxt->Get<Text>();
    line->SetText(text.empty() ? Advice() : text);
    line->SetColor(ParseColor(color).value_or(Color{}));
    Node().SetActive(true);
    StartRoutine(Scroll());
}

bool AntiAddiction::CheckCanShow() {
    const bool isChinaPhone = LangModule::CheckIsChinaPhone();
    if (SDKToolManager::Instance()->GetAppInfoPageVersion() != 2) return isChinaPhone;
    CLog::Log("显示防沉迷失败----启用公共信息页");
    return false;
}

Routine AntiAddiction::Scroll() {
    co_await NextFrame(); // the text has its full width by then
    const float way = AntiAddictionTxt->transform.Rect().Size().x + width_;
    scrolling_ =
        MoveAnchoredTo(AntiAddictionTxt, Vec2{-way, 0}, ScrollSeconds).SetEase(Ease::Linear).SetLoops(Tween::Endless);
}

void AntiAddiction::CloseAntiAddiction() {
    if (!hasShown_ || std::exchange(hasClosed_, true)) return;
    Node().SetActive(false);
    scrolling_.Kill();
}

}
