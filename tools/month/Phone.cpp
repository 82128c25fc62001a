#include "tools/month/Phone.hpp"
#include "engine/app/Application.hpp"
#include "engine/assets/Bundle.hpp"
#include "engine/base/Text.hpp"
#include "engine/scene/World.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/InputField.hpp"
#include <algorithm>
#include <cmath>

using namespace engine;
using GameFramework::HostAnswer;
using GameFramework::Value;
using GameFramework::Values;

namespace {

// In seconds from the start of the game.
constexpr double ServerAnswers = 4, StoreAnswers = 6;
constexpr double BannerLoads = 2;
constexpr int BedTime = 22;           // o'clock
constexpr float BannerHeight = 0.06f; // of the screen
constexpr int ServerAhead = 13;       // hours

constexpr std::string_view AnsweredLater[] = {"getFailedOrdersByPlatStatic", "getFixOrdersByPlatStatic",
                                              "startRestoreStatic",          "checkSensitiveWordByUrlStatic",
                                              "getSubscriptionResultStatic", "getOnlineOsCountryCode"};

// Presses a button in a dialog of the desktop's host application.
void Press(const char* dialog, const char* button) {
    if (const Ref<SceneObject> screen = TheWorld().Find(dialog))
        screen->Find("panel")->Find(button)->Get<Button>()->Click();
}

}

Phone::~Phone() {
    if (!host_) return;
    SetHostApplication(host_);
    DelayLoads({});
}

void Phone::Start() {
    host_ = GameFramework::CurrentHostApplication();
    SetHostApplication(this);
    AnswerLate();
    OpenApplications();
    DelayLoads([this](std::function<void()> part) { StartRoutine(Load(std::move(part))); });
    StartRoutine(PassFrames());
    StartRoutine(Ring());
}

Date Phone::ServerNow() { return LocalNow().AddHours(ServerAhead); }

Value Phone::Call(std::string_view hostClass, std::string_view method, const Values& arguments) {
    if (const auto operation = operations_.find(method); operation != operations_.end())
        return operation->second(arguments);
    if (std::ranges::find(AnsweredLater, method) == std::end(AnsweredLater) || Chance(0.5f))
        return host_->Call(hostClass, method, arguments);
    if (Chance(0.9f)) // or never
        StartRoutine(CallLater(std::string(hostClass), std::string(method), arguments, random_.Range(0.0f, 30.0f)));
    return {};
}

Routine Phone::CallLater(std::string hostClass, std::string method, Values arguments, double seconds) {
    co_await RealSeconds(seconds);
    host_->Call(hostClass, method, arguments);
}

// ---- Answers that come late; on a desktop they are there at once

void Phone::AnswerLate() {
    operations_["getServerTimeByServerTimeZoneStatic"] = [this](const Values& to) -> Value {
        if (Time().UnscaledTime() < ServerAnswers) return {};
        return host_->Call("", "getServerTimeByServerTimeZoneStatic", to).ToInt64() + ServerAhead * 3'600'000;
    };
    operations_["getProductInfoStatic"] = [](const Values& product) -> Value {
        if (Time().UnscaledTime() < StoreAnswers) return {};
        return Format(R"({"sku":"{0}","price":"1,19","priceCountryApiType":"€"})", product[0]);
    };
    operations_["showBannerStatic"] = [this](const Values&) -> Value {
        const double seen = Time().UnscaledTime() + BannerLoads;
        operations_.try_emplace("getBannerSizeScale", [=](const Values&) -> Value {
            return Time().UnscaledTime() < seen ? 0 : BannerHeight;
        });
        return {};
    };
}

// ---- Other applications in front of the game

void Phone::Leave(double seconds, const std::function<void()>& meanwhile) {
    if (LocalNow().Hour() >= BedTime && Chance(0.1f)) seconds = random_.Range(8.0f, 18.0f) * 3600;
    for (WindowNotice notice : {WindowNotice::FocusLost, WindowNotice::Paused}) TheApplication().Hear(notice);
    SetLocalNow(LocalNow().AddMilliseconds(std::llround(seconds * 1000)));
    if (meanwhile) meanwhile();
    for (WindowNotice notice : {WindowNotice::Resumed, WindowNotice::FocusGained}) TheApplication().Hear(notice);
    if (!clockStands_) away_ += seconds;
}

// The application takes a moment to open, while the game continues.
Routine Phone::Open(std::function<void()> application) {
    co_await RealSeconds(random_.Range(0.0f, isSlow_ ? 3.0f : 1.0f));
    co_await EndOfFrame();
    Leave(random_.Range(3.0f, 40.0f), application);
}

void Phone::OpenApplications() {
    operations_["showVideoStatic"] = [this](const Values& flag) -> Value {
        const char* answer =
            Chance(0.85f) ? R"({"videoFlag":"{0}","result":"0"})" : R"({"videoFlag":"{0}","result":"1"})";
        StartRoutine(Open([this, text = Format(answer, flag[0])] {
            if (Chance(0.95f)) HostAnswer("afterVideo", text); // or never
            HostAnswer("setVideoButtonStatus", R"({"status":"2"})");
        }));
        return {};
    };
    operations_["showInterstitialStatic"] = operations_["showInterstitialResult"] = [this](const Values&) -> Value {
        HostAnswer("showInterstitialResult", R"({"result":"1"})");
        StartRoutine(Open([] { HostAnswer("showInterstitialClose"); }));
        return true;
    };
    operations_["newOrderInfoByGameStatic"] = [this](const Values& to) -> Value {
        StartRoutine(Open([this, to] {
            host_->Call("", "newOrderInfoByGameStatic", to);
            Press("Purchase", Chance(pays_) ? "pay" : Chance(0.5f) ? "refuse" : "close");
        }));
        return {};
    };
    operations_["loginComStatic"] = [this](const Values& to) -> Value {
        StartRoutine(Open([this, to] {
            if (Chance(0.1f)) return; // it never answers
            host_->Call("", "loginComStatic", to);
            if (const Ref<SceneObject> screen = TheWorld().Find("Login"))
                screen->Find("panel/account")->Get<InputField>()->SetText(Chance(0.7f) ? "Ada" : "Grace");
            Press("Login", Chance(0.7f) ? "login" : Chance(0.5f) ? "refuse" : "close");
        }));
        return {};
    };
}

// Somebody calls or writes. A message covers the game, which continues below it.
Routine Phone::Ring() {
    while (true) {
        co_await RealSeconds(random_.Range(60.0f, 900.0f));
        co_await EndOfFrame();
        if (Chance(0.5f)) {
            Leave(random_.Range(1.0f, 300.0f));
            continue;
        }
        TheApplication().Hear(WindowNotice::FocusLost);
        co_await RealSeconds(random_.Range(1.0f, 5.0f));
        TheApplication().Hear(WindowNotice::FocusGained);
    }
}

// ---- Assets take a while to load, and arrive in another order

Routine Phone::Load(std::function<void()> part) {
    if (isSlow_ || Chance(0.3f)) co_await RealSeconds(random_.Range(0.0f, isSlow_ ? 3.0f : 1.0f));
    Post(std::move(part));
}

// ---- Frames are long, and no two are alike

Routine Phone::PassFrames() {
    while (true) {
        co_await EndOfFrame();
        if (away_ > 0) Post([now = LocalNow()] { SetLocalNow(now); }); // the clock has already moved on
        TheApplication().SetNextFrame(std::exchange(away_, 0) + random_.Range(0.03f, Chance(0.05f) ? 0.3f : 0.09f));
    }
}
