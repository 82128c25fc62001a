#include "framework/ui/UIUtils.hpp"
#include "engine/animation/Tween.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/CanvasGroup.hpp"
#include "engine/ui/Graphic.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameFrameWorkMono.hpp"
#include "framework/ui/ExtensionMethods.hpp"
#include <ranges>

namespace GameFramework {
namespace {

// While an advert stops the time, a screen waits, so that the player sees it open. But above a game that has paused
// itself, it would never appear, or never go away.
bool IsAbovePause() { return GameFrameWorkMono::Instance()->IsPausedByGame(); }
Tween Play(Tween tween) { return IsAbovePause() ? tween.SetUnscaled() : tween; }

void Fade(Ref<SceneObject> target, bool in, float time) {
    // One fade at a time, because a screen may close while it is still opening.
    std::string id = "Fade" + std::to_string(target->Number());
    KillTweens(id);
    if (Ref<CanvasGroup> group = target->Get<CanvasGroup>()) {
        CLog::UILog(target->Name() + " fades by its canvas group");
        group->SetAlpha(in ? 0 : 1);
        Play(FadeTo(group, in ? 1 : 0, time)).SetId(id);
        return;
    }
    for (const Ref<Graphic>& graphic : target->GetAllInTree<Graphic>() | std::views::reverse) {
        float alpha = in ? graphic->GetColor().a : 0;
        if (in) graphic->SetAlpha(0);
        Play(FadeTo(graphic, alpha, time)).SetId(id);
    }
}

void Scale(Ref<SceneObject> target, bool in, float time) {
    // A hidden object has no size to grow to, and may be shown meanwhile.
    if (!IsVisible(target)) return;
    KillTweens(target, ScaleTweenId);
    Vec3 scale = in ? target->transform.LocalScale() : Vec3();
    if (in) target->transform.SetLocalScale({});
    Play(ScaleTo(target, scale, time)).SetEase(in ? Ease::OutBack : Ease::InBack).SetId(ScaleTweenId);
}

}

Routine UIUtils::ObjectAnim(Ref<SceneObject> target, EUIAnim anim, float time) {
    if (!target || anim == EUIAnim::None || anim == EUIAnim::Customize) co_return;
    if (anim == EUIAnim::FadeIn || anim == EUIAnim::FadeOut)
        Fade(target, anim == EUIAnim::FadeIn, time);
    else
        Scale(target, anim == EUIAnim::ScaleIn, time);
    if (IsAbovePause()) co_return co_await RealSeconds(time);
    // A pause that starts meanwhile also ends the wait; otherwise a closing screen would stay above it.
    co_await Until([end = Time().Time() + time] { return Time().Time() >= end || IsAbovePause(); });
}

}
