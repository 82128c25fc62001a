#pragma once
#include "engine/ui/Image.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

enum class TransitionAnimaType {
    None, // not used yet
    Show, // the game is to be seen
    Hide, // it is behind the cover
};

// The black cover over everything while the scene changes. It takes half a second, also of a paused game; a screen that
// should be seen until then closes with `co_await RealSeconds(TransitionAnima::Duration)`.
//
//     TransitionAnima::I()->Hide([=] { LoadScene("Level_3"); });
//     TransitionAnima::I()->Show();
class TransitionAnima : public Component {
public:
    static Ref<TransitionAnima> I();
    static constexpr double Duration = 0.5;
    static inline TransitionAnimaType state = TransitionAnimaType::None;

    // Of the game, not of the cover. What is so already is answered at once.
    void Show(Action onDone = {});
    void Hide(Action onDone = {});
    // Without a fade, where nothing is to be seen yet.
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
