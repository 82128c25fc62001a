#include "tools/month/Referee.hpp"
#include "engine/app/Application.hpp"
#include "engine/app/Finger.hpp"
#include "engine/base/Text.hpp"
#include "engine/render/Screen.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/Graphic.hpp"
#include "engine/ui/Raycaster.hpp"
#include "tools/month/Phone.hpp"
#include <algorithm>
#include <cstdio>

using namespace engine;

namespace {

constexpr std::size_t ToldActions = 25;

}

Referee::~Referee() { RemoveLogListener(listener_); }

void Referee::Listen() {
    listener_ = AddLogListener([this](const LogLine& line) { OnLog(line); });
}

void Referee::OnLog(const LogLine& line) {
    constexpr std::string_view SavesFile = "存储本地数据文件";
    if (IsMainThread() && line.text.find(SavesFile) != line.text.npos) ledger_.Record();
    if (line.kind == LogKind::Warning || line.kind == LogKind::Log) return;
    Fail(line.text);
}

void Referee::Note(std::string action) {
    Log("The player " + action);
    if (action.starts_with("taps ")) deadSeconds_ = 0; // a question answered at once may fall between two looks
    actions_.push_back(Format("{0}  {1}", LocalNow().Format("HH:mm:ss"), action));
    if (actions_.size() > ToldActions) actions_.pop_front();
}

void Referee::Fail(const std::string& what) {
    if (std::exchange(failed_, true)) return;
    for (const std::string& action : actions_) std::fprintf(stderr, "  %s\n", action.c_str());
    std::fprintf(stderr, "FAULT in frame %llu: %s\n", static_cast<unsigned long long>(Time().FrameCount()),
                 what.c_str());
    TheApplication().Quit(1);
}

void Referee::Finish() {
    ledger_.Close();
    today_.Close();
    TheApplication().Quit();
}

void Referee::ExpectOnce() {
    hastyUntil_ = Time().UnscaledTime() + 1.5;
    payments_.clear();
}

void Referee::CheckPayments() {
    const Amounts before = std::exchange(amounts_, CurrentAmounts());
    const int tasks = PaidTasks();
    if (std::exchange(paidTasks_, tasks) != tasks) return; // another task, with its own reward
    // The second game pays for each hit.
    if (Time().UnscaledTime() > hastyUntil_ || WhoRuns() != RunningGame::Main) return;
    std::vector<std::pair<int, std::int64_t>> paid;
    for (const auto& [goods, amount] : amounts_) {
        const auto old = before.find(goods);
        if (old == before.end() || old->second == amount) continue;
        if (amount < old->second) return; // the player has paid for it
        paid.emplace_back(goods, amount - old->second);
    }
    for (const auto& payment : paid)
        if (std::ranges::count(payments_, payment))
            Fail(Format("Paid twice: {0} of {1}", payment.second, payment.first));
    payments_.insert(payments_.end(), paid.begin(), paid.end());
}

void Referee::CheckScreen(float seconds) {
    constexpr int FramesBetweenLooks = 20; // a look costs more than a frame
    deadSeconds_ += seconds;
    if (frames_ % FramesBetweenLooks != 0) return;
    if (!FindTappable(HearsFinger, 1).empty()) deadSeconds_ = 0;
    if (deadSeconds_ <= DeadScreen) return;
    const std::vector<Ref<Graphic>> hits =
        RaycastAll(Vec2(static_cast<float>(TheScreen().Width()), static_cast<float>(TheScreen().Height())) / 2);
    Fail(Format("Nothing can be tapped for a minute, at {0}, below {1}", Stage(),
                hits.empty() ? "nothing" : hits.front()->Node().Path()));
}

Routine Referee::Watch() {
    std::string stage;
    float seconds = 0;
    for (;; ++frames_) {
        const float frame = std::min(Time().UnscaledDeltaTime(), Phone::LongestFrame);
        CheckScreen(frame);
        CheckPayments();
        for (const auto& [goods, amount] : amounts_)
            if (amount < 0) Fail(Format("The player has {0} of {1}", amount, goods));
        for (const std::string& fault : {ledger_.Check(), today_.Check()})
            if (!fault.empty()) Fail(fault);
        if (std::string now = Stage(); now != stage) {
            stage = std::move(now);
            seconds = 0;
        } else if ((seconds += frame) > DeadEnd) {
            for (const Tappable& each : FindTappable(HearsFinger)) Note("can be tapped: " + each.node->Path());
            Fail("Nothing has begun or ended for a long time, at " + stage);
        }
        co_await EndOfFrame(); // what ends a game comes early in the next one
    }
}
