#include "tools/month/Ledger.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Files.hpp"
#include "engine/data/Json.hpp"
#include "framework/storage/GamePath.hpp"
#include "framework/storage/GlobalData.hpp"
#include "tools/month/Phone.hpp"
#include <algorithm>

using namespace engine;

namespace {

constexpr const char* Closed = "closed";
// The main game saves every 5 seconds, the other one whenever something was bought or won.
constexpr std::int64_t OldestSave = 8'000;
constexpr std::int64_t LongestCall = 3'600'000;

struct Line {
    std::int64_t time = 0;
    std::string books;
};

}

std::string Ledger::Check() {
    const std::int64_t now = Phone::ServerNow().Milliseconds(), passed = now - std::exchange(lastLook_, now);
    if (passed > Phone::LongestFrame * 1000 && passed < LongestCall) away_ += passed;
    const RunningGame game = WhoRuns();
    const bool isNew = std::exchange(game_, game) != game;
    if (game == RunningGame::None) {
        videoPays_ |= GameFramework::GlobalData::IsLookVideo;
        return "";
    }
    const bool videoPaid = std::exchange(videoPays_, false);
    std::string books = Books(), fault;
    if (isNew) {
        // Players who change accounts in between may choose which save they continue with.
        std::string file = GameFramework::GamePath::Instance().ReruRizaDataPath() + "/Books.txt";
        std::string& last = files_[game];
        const bool isSameAccount = last.empty() || last == file;
        last = std::move(file);
        if (isSameAccount && !videoPaid) fault = CompareWithSave(books);
    }
    if (isNew || books != last_) Write(std::move(books));
    return fault;
}

void Ledger::Record() {
    if (game_ == RunningGame::None || game_ != WhoRuns()) return;
    if (std::string books = Books(); books != last_) Write(std::move(books));
}

void Ledger::Write(std::string books) {
    AppendToFile(files_.at(game_), std::to_string(Phone::ServerNow().Milliseconds() - away_) + " " + books + "\n");
    last_ = std::move(books);
}

void Ledger::Close() {
    if (game_ != RunningGame::None) AppendToFile(files_.at(game_), std::string("0 ") + Closed + "\n");
}

// The goods of an order may be missing only while the phone still owes them.
static std::string FindLostOrder(const std::string& books, const std::string& before) {
    const Json host = Json::Parse(ReadTextFile(Folders().persistent + "/Host.json"));
    for (const std::string& word : Split(before, " ")) {
        if (!word.starts_with("desktop-") || books.find(word) != books.npos) continue;
        const auto& orders = host["orders"].Items();
        const bool isOwed = std::ranges::any_of(orders, [&](const Json& order) {
            return order["number"].ToText() == word && !order["delivered"].ToBool();
        });
        if (!isOwed) return word;
    }
    return "";
}

std::string Ledger::CompareWithSave(const std::string& books) const {
    const std::string& file = files_.at(game_);
    if (!FileExists(file)) return "";
    std::vector<Line> lines;
    for (const std::string& text : ReadLines(file))
        if (const std::size_t blank = text.find(' '); blank != text.npos)
            lines.push_back({Value(text.substr(0, blank)).ToInt64(), text.substr(blank + 1)});
    const bool wasKilled = lines.back().books != Closed;
    if (!wasKilled) lines.pop_back();
    const Line last = lines.back();
    if (const std::string order = FindLostOrder(books, last.books); !order.empty())
        return "The order " + order + " was paid, and its goods are lost";
    // A new day brings the rewards for the last day's tasks. The player may leave the game a moment after it has begun.
    const Line& before = lines[lines.size() > 1 ? lines.size() - 2 : 0];
    if (clockMoved_ || Date::FromMilliseconds(before.time).Midnight() != Phone::ServerNow().Midnight()) return "";
    // Each line is valid until the next one.
    std::int64_t end = last.time;
    for (auto line = lines.rbegin(); line != lines.rend(); end = line++->time) {
        if ((game_ == RunningGame::Main && end < last.time - OldestSave) || (!wasKilled && line != lines.rbegin()))
            break;
        if (line->books == books) return "";
    }
    return "The save holds\n    " + books + "\n  but the player had\n    " + last.books;
}
