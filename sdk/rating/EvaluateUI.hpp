#pragma once
#include "framework/ui/UIOutlet.hpp"
#include "sdk/rating/EvaluateMode.hpp"

namespace GameFramework {

// The screen that asks the player to rate the game and leads to the store or to the feedback page. AppUserManager
// decides when it opens. It is built into the program, so it works before any bundle is loaded.
//
// Its template has a group for each form: "Old", "New" and "XunWenpingjia". The first opening decides on the screen and
// the form; they don't change after that.
class EvaluateUI : public Component {
public:
    // Makes a screen to use instead of the built-in one. Called only if there is no screen yet.
    using MakeScreen = Callback<Ref<SceneObject>()>;
    // value is the online value "pingjia2020".
    static void Open(const std::string& value, const MakeScreen& makeScreen = nullptr, Action closeCallback = nullptr);

private:
    void Build(Ref<SceneObject> screen);
    void FitToCanvas();
    void BuildQuestion();
    void BuildOld();
    void BuildStars();
    void ShowTexts();
    void ChooseStars(const std::string& button);
    void CountOpening();
    void Report(const std::string& label);
    void FinishForGood();
    void Close();

    Ref<SceneObject> Find(const std::string& name);
    void SetText(const std::string& name, const std::string& content);
    void OnClick(const std::string& name, Action action);
    void Show(const std::string& name, bool show);

    std::optional<EvaluateMode> mode_;
    Ref<SceneObject> screen_;
    OutletMap outlets_;
    Action closeCallback_;
    bool answered_ = false; // since it opened

    BOOST_DESCRIBE_CLASS(EvaluateUI, (Component), (), (), ())
};

}
