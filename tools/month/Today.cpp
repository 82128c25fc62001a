#include "tools/month/Today.hpp"
#include "engine/data/Files.hpp"
#include "engine/time/Clock.hpp"
#include "framework/storage/GamePath.hpp"
#include "tools/month/Phone.hpp"
#include "tools/month/Progress.hpp"

using namespace engine;

static std::string File() { return Folders().persistent + "/Today.txt"; }

std::string Today::Check() {
    const auto before = std::exchange(rewards_, DailyRewards());
    if (rewards_.empty()) return "";
    if (day_.empty() && FileExists(File())) {
        const std::vector<std::string> lines = ReadLines(File());
        day_ = lines.front();
        taken_ = {lines.begin() + 1, lines.end()};
        DeleteFile(File());
    }
    const std::string player = GameFramework::GamePath::Instance().ReruRizaDataPath();
    const std::string today = Phone::ServerNow().Format("yyyy-MM-dd ") + player;
    if (const std::string last = std::exchange(day_, today); last != today) {
        yesterday_ = std::exchange(taken_, {});
        if (!last.ends_with(player) || clockMoved_) yesterday_.clear();
        newDay_ = 2;
    }
    // What can be taken again is back at 0. The festival's presents are counted instead, so they are above 1.
    std::erase_if(yesterday_, [&](const std::string& reward) { return rewards_[reward] != 1; });
    // Yesterday's screen may still be open, and a battle that began on it counts for that day. While a video opens, the
    // game stands still, and so does its day.
    if (IsHome()) newDay_ -= Time().DeltaTime();
    if (newDay_ > 0) return "";
    if (!yesterday_.empty()) return "Not there again on " + day_ + ": the " + *yesterday_.begin();
    for (const auto& [reward, state] : rewards_)
        if (const auto old = before.find(reward); old != before.end() && state > old->second)
            if (!taken_.insert(reward).second) return "Taken twice on " + day_ + ": the " + reward;
    return "";
}

void Today::Close() const {
    std::string text = day_;
    for (const std::string& reward : taken_) text += "\n" + reward;
    if (!day_.empty()) WriteFile(File(), text);
}
