#include "app/host/Accounts.hpp"
#include "app/host/Notices.hpp"
#include "engine/data/Json.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/InputField.hpp"
#include "sdk/HostCalls.hpp"

namespace host {

using namespace engine;

namespace {

Ref<SceneObject> dialog;

void Answer(int code, const std::string& userInfo) {
    Json answer;
    answer.Set("code", code);
    answer.Set("userInfo", userInfo);
    GameFramework::HostAnswer("loginCallback", answer.Write());
}

// Drops spaces and punctuation, which have a meaning in the answer.
std::string PlainName(std::string name) {
    std::erase_if(name, [](unsigned char c) { return c < 0x80 && !std::isalnum(c); });
    return name;
}

}

void AskForAccount() {
    Destroy(std::exchange(dialog, OpenScreen("Host/Login")));
    Ref<SceneObject> panel = dialog->Find("panel");
    auto end = [&](const char* button, std::function<void()> then) {
        panel->Find(button)->Get<Button>()->clicked.Add([=] {
            then();
            Destroy(dialog);
        });
    };
    end("login", [field = panel->Find("account")->Get<InputField>()] {
        const std::string name = PlainName(field->GetText());
        if (name.empty()) return Answer(0, "");
        Answer(1, "{userId=account-" + name + ", userName=" + name + ", nickName=" + name + ", type=1}");
    });
    for (const char* button : {"refuse", "close"}) end(button, [] { Answer(0, ""); });
    KeepKeys(panel->Find("account"), panel->Find("close")->Get<Button>());
}

}
