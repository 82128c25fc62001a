#pragma once
#include <cstdint>
#include <map>
#include <set>
#include <string>

// Remembers what the player has taken today, even after a restart of the game. What is given once a day must come only
// once, and again on the next day.
class Today {
public:
    // Call this each frame. Returns what is wrong, or "".
    std::string Check();
    // From now on a day may come twice, but its rewards only once.
    void ClockMoved() { clockMoved_ = true; }
    // Call this when the program ends normally. After a kill, what was not saved may be taken again.
    void Close() const;

private:
    std::string day_;                         // the server's date, and the player's folder
    float newDay_ = 0;                        // seconds that the game still has to start the new day
    std::set<std::string> taken_, yesterday_; // yesterday_: what can't be taken again yet
    std::map<std::string, std::int64_t> rewards_;
    bool clockMoved_ = false;
};
