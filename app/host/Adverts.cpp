#include "app/host/Adverts.hpp"
#include "app/host/Notices.hpp"
#include "engine/scene/World.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/EventSystem.hpp"
#include "engine/ui/Text.hpp"

namespace host {

using namespace engine;

namespace {

class Advert : public Component {
public:
    void Start(int seconds, std::function<void(bool)> done) {
        done_ = std::move(done);
        Node().Find("close")->Get<Button>()->clicked.Add([this] { End(false); });
        StartRoutine(CountDown(seconds));
    }

private:
    Routine CountDown(int seconds) {
        for (Ref<Text> number = Node().Find("seconds")->Get<Text>(); seconds > 0; --seconds) {
            number->SetText(std::to_string(seconds));
            co_await RealSeconds(1);
        }
        End(true);
    }
    void End(bool seen) {
        Destroy(&Node());
        if (auto done = std::exchange(done_, nullptr)) done(seen);
    }

    std::function<void(bool)> done_;
    BOOST_DESCRIBE_CLASS(Advert, (Component), (), (), ())
};

// The game ignores touches until an advert covers it. Here the advert is in the same window, so it needs them.
void WakeTouches() {
    for (SceneObject* root : TheWorld().Roots())
        for (const Ref<EventSystem>& touches : root->GetAllInTree<EventSystem>()) touches->SetEnabled(true);
}

}

void ShowAdvert(int seconds, std::function<void(bool)> done) {
    const Ref<SceneObject> screen = OpenScreen("Host/Advert");
    StopGameBelow(screen);
    WakeTouches();
    screen->Add<Advert>()->Start(seconds, std::move(done));
}

}
