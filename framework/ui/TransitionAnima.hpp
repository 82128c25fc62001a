#pragma once
#include "engine/ui/Image.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

enum class TransitionAnimaType {
    None, // not used yet
    Show, // the game is visible
    Hide, // the game is covered
};

// The black cover over everything while the scene changes. Fading takes half a second, even if the game is paused. A
// screen that should stay visible until then closes with `co_await RealSeconds(TransitionAnima::Duration)`.
//
//     TransitionAnima::I()->Hide([=] { LoadScene("Level_3"); });
//     TransitionAnima::I()->Show();
class TransitionAnima : public Component {
public:
    static Ref<TransitionAnima> I();
    static constexpr double Duration = 0.5;
    static inline TransitionAnimaType state = TransitionAnimaType::None;

    // These show and hide the game, not the cover. If nothing changes, onDone is called at once.
    void Show(Action onDone = {});
    void Hide(Action onDone = {});
    // Without a fade, for when there is nothing to see yet.
    void HideAtOnce();

    void OnCreated() override;

private:
    void Play(TransitionAnimaType wanted, Action onDone);
    void Cover(bool on);
    Ref<Image> image_;
    int runs_ = 0;
    BOOST_DESCRIBE_CLASS(TransitionAnima, (Component), (), (), ())
};

}
