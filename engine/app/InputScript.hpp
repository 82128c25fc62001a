#pragma once
#include "engine/input/Input.hpp"
#include "engine/time/Routine.hpp"

namespace engine {

// Plays a player: touches and keys from a text file, one step a line, each beginning when the one before has ended.
//
//     at 60                          waits for frame 60
//     wait 0.5                       waits this many seconds of game time
//     wait Canvas/Home               waits until the node can be tapped
//     tap Canvas/Home/Start          waits for the node, then taps its middle
//     tap 540 960                    taps a point, in pixels from the lower left corner
//     drag 0 -400 0.3 Scroll View    drags from the node, or a point, by this way in 0.3 seconds
//     key Escape                     presses a key; one character, or a name of engine::Key
//     type Ada                       types a text
//     # remark
//
// A node is named by its name or the last parts of its path. Where several fit, the first that can be tapped is meant.
class InputScript : public RoutineHost {
public:
    // Raises Error with file and line for what it doesn't understand.
    InputScript(const std::string& file, std::string_view text);

    void Start() { StartRoutine(Play()); }
    bool Finished() const { return next_ == steps_.size(); }
    // "taps.txt: tap Canvas/Home/Start", for a run that ended too early.
    std::string WaitsFor() const { return file_ + ": " + (Finished() ? "" : steps_[next_].line); }

private:
    struct Step {
        std::string line;
        std::function<Routine()> play;
    };
    // A node, or a point where there is no name.
    struct Target {
        std::string node;
        Vec2 point;
    };
    std::function<Routine()> Read(std::string_view line);
    Routine Play();
    Routine WaitForFrame(int frame);
    Routine Pause(double seconds);
    Routine WaitFor(Target target);
    Routine Drag(Target target, Vec2 way, double seconds);
    Routine Type(std::string text);

    std::string file_;
    std::vector<Step> steps_;
    std::size_t next_ = 0;
};

}
