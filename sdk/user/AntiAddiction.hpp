#pragma once
#include "engine/animation/Tween.hpp"
#include "engine/scene/SceneObject.hpp"
#include "sdk/user/IAntiAddiction.hpp"

namespace GameFramework {

// The banner with advice on healthy play: one line that scrolls through again and again. It shows once per run, and
// only on phones set to simplified Chinese in a region that uses it.
class AntiAddiction : public Component, public IAntiAddiction {
public:
    Ref<SceneObject> AntiAddictionTxt;

    void InitAntiAddiction(Ref<SceneObject> parent, const Rect& screen, bool isTop, float offsetY) override;
    void ShowAntiAddiction(const std::string& color, const std::string& text) override;
    void CloseAntiAddiction() override;

    void OnCreated() override { Node().SetActive(false); }

private:
    static bool CheckCanShow();
    Routine Scroll();

    float width_ = 0; // of the screen
    Tween scrolling_;
    // In this run.
    static inline bool hasShown_ = false, hasClosed_ = false;

    BOOST_DESCRIBE_CLASS(AntiAddiction, (Component), (AntiAddictionTxt), (), ())
};

}
