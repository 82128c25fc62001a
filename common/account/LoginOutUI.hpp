#pragma once
#include "common/account/LoginTypes.hpp"
#include "engine/ui/Text.hpp"
#include "engine/ui/Toggle.hpp"
#include "framework/resources/ResourceCollection.hpp"
#include "framework/ui/UIOutlet.hpp"

namespace CommonGameModule::Login {

// Lets players delete their account, after 15 seconds to read what they will lose, and two confirmations. It isn't a
// screen of UIModule, but lies on its layer "UIMessage".
class LoginOutUI : public Component {
public:
    // Uses the template of this build's domain group, or the built-in one.
    static Ref<LoginOutUI> Create(Ref<ResourceCollection> resources);

    // Starts from the first page. The last confirmation calls the action; then a cover waits for LoginOutComplete.
    void Show(Action onConfirm);
    void LoginOutComplete(bool success);
    void HideLoading() { SetActive(loading_, false); }

    void OnCreated() override;
    void OnStarted() override;
    void OnUpdate() override;

private:
    enum Panel { Agreement, FirstQuestion, LastQuestion, Success, Failure };
    void ShowPanel(int index);
    void RefreshLogoutButton();

    Ref<SceneObject> FindObject(const std::string& name) const;
    template<class T>
    Ref<T> Find(const std::string& name) const;
    static void SetActive(const Ref<SceneObject>& object, bool active);
    void OnClick(const std::string& button, Action action);

    OutletMap outlets_;
    std::vector<Ref<SceneObject>> panels_;
    Ref<SceneObject> loading_, tipsGroup_, timerNode_, logoutButton_;
    Ref<Toggle> toggle_;
    Ref<Text> timerText_;
    Action onConfirm_;
    float timeLeft_ = 0; // until the player may agree

    BOOST_DESCRIBE_CLASS(LoginOutUI, (Component), (), (), ())
};

}
