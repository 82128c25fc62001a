#pragma once
#include "tools/month/Progress.hpp"
#include <string>

// Keeps its own record of what the player owns, and compares the save with it whenever a game has loaded one. The save
// must hold what the player had, along with the rewards that were taken for it. After a kill it may be a few moments
// old, but must be complete.
class Ledger {
public:
    // Call this each frame. Returns what is wrong, or "".
    std::string Check();
    // From now on, days may pass between saving and loading.
    void ClockMoved() { clockMoved_ = true; }
    // Call this when something is saved in the middle of a frame.
    void Record();
    // Call this when the program ends normally.
    void Close();

private:
    std::string CompareWithSave(const std::string& books) const;
    void Write(std::string books);

    RunningGame game_ = RunningGame::None;
    std::map<RunningGame, std::string> files_; // beside the saves of the account
    std::string last_;
    std::int64_t lastLook_ = 0;
    std::int64_t away_ = 0; // milliseconds of calls and videos, which don't make a save older
    bool clockMoved_ = false;
    bool videoPays_ = false; // a video that was requested before a login may pay during it
};
