#pragma once
#include "tools/month/Progress.hpp"
#include <string>

// Keeps the books of the player beside his saves, and compares them whenever a game has read its save: it must hold what he
// had, with the rewards that he has taken for it. After a kill it may be some moments old, but whole.
class Ledger {
public:
    // Each frame. Answers what is wrong, "" as a rule.
    std::string Check();
    // From now on days may pass between a save and its reading.
    void ClockMoved() { clockMoved_ = true; }
    // Something is being saved in the middle of a frame.
    void Record();
    // The program ends as it should.
    void Close();

private:
    std::string CompareWithSave(const std::string& books) const;
    void Write(std::string books);

    RunningGame game_ = RunningGame::None;
    std::map<RunningGame, std::string> files_; // beside the saves of the account
    std::string last_;
    std::int64_t lastLook_ = 0;
    std::int64_t away_ = 0; // milliseconds of calls and videos, which make no save older
    bool clockMoved_ = false;
    bool videoPays_ = false; // one that was asked for before a login may pay during it
};
