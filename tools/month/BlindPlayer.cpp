#include "tools/month/BlindPlayer.hpp"
#include "engine/app/DeviceFacts.hpp"
#include "engine/base/Text.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/render/Screen.hpp"
#include "engine/scene/World.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/Graphic.hpp"
#include "engine/ui/InputField.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/home/account/UserNetControl.hpp"
#include "tools/month/Progress.hpp"
#include <cstdio>

using namespace engine;
using Proj_vekt::LevelControl;
using State = Proj_vekt::Constant::PlayStateEnum;

namespace {

constexpr int FramesBetweenReports = 100'000;

std::size_t Count(const SceneObject& node) {
    std::size_t count = 1;
    for (const SceneObject* child : node.Children()) count += Count(*child);
    return count;
}

}

void BlindPlayer::Start() {
    StartRoutine(Play());
    StartRoutine(Report());
}

Routine BlindPlayer::Report() {
    while (true) {
        co_await Until([last = Time().FrameCount()] { return Time().FrameCount() >= last + FramesBetweenReports; });
        std::size_t objects = 0;
        for (const SceneObject* root : TheWorld().Roots()) objects += Count(*root);
        std::printf("frame %7llu  %4lld MB  %5zu objects  %zu things tapped  %s\n",
                    static_cast<unsigned long long>(Time().FrameCount()),
                    static_cast<long long>(ProcessMemory() / 1'000'000), objects, taps_.size(), Wealth().c_str());
        std::fflush(stdout);
    }
}

Routine BlindPlayer::Play() {
    while (true) {
        const double chance = Chance();
        if (chance < 0.60)
            co_await Tap();
        else if (chance < 0.90)
            co_await Drag();
        else if (chance < 0.93)
            co_await PressKey(Key::Escape);
        else if (chance < 0.95)
            Leave();
        else if (chance < 0.955)
            MoveClock();
        else if (chance < 0.97)
            WinLevel();
        else if (chance < 0.972)
            OpenHiddenScreen();
        else if (chance < 0.98)
            co_await RealSeconds(random_.Range(5.0f, 30.0f));
        const double pause = Chance();
        if (pause < 0.3)
            co_await NextFrame();
        else
            co_await RealSeconds(pause * pause * 2);
    }
}

Vec2 BlindPlayer::AnyPoint() {
    return {random_.Range(0.0f, static_cast<float>(TheScreen().Width())),
            random_.Range(0.0f, static_cast<float>(TheScreen().Height()))};
}

Routine BlindPlayer::Tap() {
    const bool anything = Chance() < 0.2;
    const std::vector<Tappable> all = FindTappable([=](const SceneObject& node) {
        if (node.Name() == "leave") return false; // this would leave the game
        return HearsFinger(node) || (anything && node.Get<Graphic>());
    });
    if (all.empty()) co_return;
    auto any = [&] { return &all[static_cast<std::size_t>(random_.Range(0, std::ssize(all)))]; };
    const Tappable* chosen = any();
    for (int i = 0; i < 3; ++i)
        if (const Tappable* other = any(); taps_[other->node->Path()] < taps_[chosen->node->Path()]) chosen = other;
    ++taps_[chosen->node->Path()];
    referee_.Note("taps " + chosen->node->Path());
    const bool writes = chosen->node->Get<InputField>() != nullptr;
    const Vec2 point = chosen->point;
    if (Chance() < 0.1) TheInput().SendTouch(1, TouchPhase::Began, AnyPoint());
    for (int times = Chance() < 0.1 ? 3 : 1; times > 0; --times) co_await DragFinger(point);
    if (writes) TheInput().SendText(Chance() < 0.5 ? "Ada" : "\xF0\x9F\x90\xA2 \"<b>\\{0}");
    TheInput().SendTouch(1, Chance() < 0.5 ? TouchPhase::Ended : TouchPhase::Cancelled, AnyPoint());
}

// Drags from tower to tower, from creature to creature, or anywhere.
Routine BlindPlayer::Drag() {
    const std::vector<Tappable> all =
        FindTappable([](const SceneObject& node) { return node.Get<Collider>() != nullptr; });
    auto any = [&] {
        return all.empty() || Chance() < 0.1 ? AnyPoint()
                                             : all[static_cast<std::size_t>(random_.Range(0, std::ssize(all)))].point;
    };
    const Vec2 from = any(), to = any();
    referee_.Note("drags");
    co_await DragFinger(from, to - from, random_.Range(0.0f, 0.5f));
}

void BlindPlayer::Leave() {
    referee_.Note("leaves for another application");
    phone_.Leave(random_.Range(0.0f, 5.0f), [this] {
        if (Chance() < 0.5) MoveClock();
    });
}

void BlindPlayer::MoveClock() {
    const double hours = Chance() < 0.1 ? random_.Range(-30.0f, 0.0f) : random_.Range(0.0f, 30.0f);
    referee_.Note(Format("moves the clock by {0} hours", hours));
    SetLocalNow(LocalNow().AddHours(hours));
    referee_.ClockMoved();
}

void BlindPlayer::WinLevel() {
    if (WhoRuns() != RunningGame::Main || LevelControl::I().CurPlayState != State::Running) return;
    referee_.Note("wins");
    LevelControl::I().SetPlaySate(State::Victory, false);
}

// Opens a screen that no button leads to: the choice between two saves.
void BlindPlayer::OpenHiddenScreen() {
    if (WhoRuns() != RunningGame::Main || LevelControl::I().CurPlayState != State::StartUI) return;
    referee_.Note("sees a hidden screen");
    Proj_vekt::UserNetControl::I().Select("12;300;4500;1700000000", {}, {});
}
