#include "tools/month/Ledger.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Files.hpp"
#include "engine/time/Date.hpp"

using namespace engine;

namespace {

constexpr const char* Closed = "closed";
// Saves follow each other within 5 seconds.
constexpr std::int64_t OldestSave = 8'000;

struct Line {
    std::int64_t time = 0;
    std::string books;
};

}

std::string Ledger::File() const {
    return Folders().persistent + (game_ == RunningGame::Main ? "/Books1.txt" : "/Books2.txt");
}

std::string Ledger::Check() {
    const RunningGame game = WhoRuns();
    const bool isNew = std::exchange(game_, game) != game;
    if (game == RunningGame::None) return "";
    std::string books = Books();
    const std::string fault = isNew ? CompareWithSave(books) : "";
    if (isNew || books != last_) AppendToFile(File(), std::to_string(LocalNow().Milliseconds()) + " " + books + "\n");
    last_ = std::move(books);
    return fault;
}

void Ledger::Close() {
    if (game_ != RunningGame::None) AppendToFile(File(), std::string("0 ") + Closed + "\n");
}

std::string Ledger::CompareWithSave(const std::string& books) const {
    if (!FileExists(File())) return "";
    std::vector<Line> lines;
    for (const std::string& text : ReadLines(File()))
        if (const std::size_t blank = text.find(' '); blank != text.npos)
            lines.push_back({Value(text.substr(0, blank)).ToInt64(), text.substr(blank + 1)});
    const bool wasKilled = lines.back().books != Closed;
    if (!wasKilled) lines.pop_back();
    const Line last = lines.back();
    // A new day pays for the tasks of the last one.
    if (Date::FromMilliseconds(last.time).Midnight() != LocalNow().Midnight()) return "";
    // Each line holds until the next one.
    std::int64_t end = last.time;
    for (auto line = lines.rbegin(); line != lines.rend(); end = line++->time) {
        if (end < last.time - OldestSave || (!wasKilled && line != lines.rbegin())) break;
        if (line->books == books) return "";
    }
    return "The save holds\n    " + books + "\n  but the player had\n    " + last.books;
}
