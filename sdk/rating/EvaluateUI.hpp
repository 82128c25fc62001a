#pragma once
#include "framework/ui/UIOutlet.hpp"
#include "sdk/KZQSDKManager.hpp"
#include "sdk/rating/EvaluateMode.hpp"

namespace GameFramework {

// The screen that asks the player to rate the game and leads to the store or to the feedback page. AppUserManager
// decides when. It comes with the program and is there before any bundle.
//
// Its template has a group for each form, "Old", "New" and "XunWenpingjia". Screen and form stay as the first opening made
// them.
class EvaluateUI : public Component {
public:
    // Makes a screen that takes the place of the built-in one; asked only when there is no screen yet.
    using MakeScreen = Callback<Ref<SceneObject>()>;
    // With the online value "pingjia2020".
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
