#include "framework/ui/TransitionAnima.hpp"
#include "engine/animation/Tween.hpp"
#include "engine/ui/Raycaster.hpp"
#include "framework/core/KeptComponent.hpp"

namespace GameFramework {

Ref<TransitionAnima> TransitionAnima::I() { return KeptComponent<TransitionAnima>("TransitionAnimaView"); }

void TransitionAnima::OnCreated() {
    state = TransitionAnimaType::None;
    Ref<Canvas> canvas = Node().Add<Canvas>();
    canvas->space = CanvasSpace::Overlay;
    canvas->sortingOrder = 9999;
    Node().Add<Raycaster>();

    Ref<SceneObject> cover = NewObject("imgObj", &Node());
    cover->transform.MakeRect().SetSizeDelta({4000, 4000});
    image_ = cover->Add<Image>();
    image_->SetColor({0, 0, 0, 0});
}

void TransitionAnima::Show(Action onDone) { Play(TransitionAnimaType::Show, std::move(onDone)); }
void TransitionAnima::Hide(Action onDone) { Play(TransitionAnimaType::Hide, std::move(onDone)); }

void TransitionAnima::HideAtOnce() {
    state = TransitionAnimaType::Hide;
    image_->SetColor({0, 0, 0, 1});
}

void TransitionAnima::Play(TransitionAnimaType wanted, Action onDone) {
    if (std::exchange(state, wanted) == wanted) return onDone();
    bool shows = wanted == TransitionAnimaType::Show;
    int run = ++runs_;
    Cover(true);
    image_->SetColor({0, 0, 0, shows ? 1.0f : 0.0f});
    FadeTo(Ref<Graphic>(image_), shows ? 0 : 1, Duration).SetUnscaled().OnDone([=, this] {
        onDone();
        // Another fade may have started meanwhile, even from onDone.
        if (shows && run == runs_) Cover(false);
    });
}

void TransitionAnima::Cover(bool on) { image_->SetEnabled(on); }

}
