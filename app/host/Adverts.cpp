#include "app/host/Adverts.hpp"
#include "app/host/Notices.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"

namespace host {

using namespace engine;

namespace {

// The game stands still below it, as it does on a phone.
class Advert : public Component {
public:
    void Start(int seconds, std::function<void(bool)> done) {
        done_ = std::move(done);
        Node().Find("close")->Get<Button>()->clicked.Add([this] { End(false); });
        StartRoutine(CountDown(seconds));
    }
    void OnUpdate() override {
        if (Time().Scale() == Still) return;
        gameScale_ = Time().Scale();
        Time().SetScale(Still);
    }
    void OnDestroyed() override { Time().SetScale(gameScale_); }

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

    // No time passes, and yet it isn't the 0 of a game that pauses meanwhile.
    static constexpr double Still = 1e-30;
    double gameScale_ = Time().Scale();
    std::function<void(bool)> done_;
    BOOST_DESCRIBE_CLASS(Advert, (Component), (), (), ())
};

}

void ShowAdvert(int seconds, std::function<void(bool)> done) {
    OpenScreen("Host/Advert")->Add<Advert>()->Start(seconds, std::move(done));
}

}
