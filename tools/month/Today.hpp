#pragma once
#include <cstdint>
#include <map>
#include <set>
#include <string>

// Remembers what the player has taken today, from one start of the game to the next, too: what is given once a day must come
// once a day, and again on the next one.
class Today {
public:
    // Each frame. Answers what was taken twice, "" as a rule.
    std::string Check();
    // From now on a day may come twice, and brings its rewards once.
    void ClockMoved() { clockMoved_ = true; }
    // The program ends normally. After a kill, what was not saved may be taken again.
    void Close() const;

private:
    std::string day_;                         // by the server's calendar, and whose
    float newDay_ = 0;                        // seconds until the game has begun it, too
    std::set<std::string> taken_, yesterday_; // what was taken yesterday and can't be taken yet
    std::map<std::string, std::int64_t> rewards_;
    bool clockMoved_ = false;
};
