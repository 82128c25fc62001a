#pragma once
#include "engine/input/Input.hpp"
#include "engine/time/Routine.hpp"

namespace engine {

// Plays the player's part: touches and keys from a text file, one step per line. Each step starts when the one before
// has ended.
//
//     at 60                          waits for frame 60
//     wait 0.5                       waits this many seconds, whatever the time scale
//     wait Canvas/Home               waits until the node can be tapped
//     tap Canvas/Home/Start          waits for the node, then taps its middle
//     tap 540 960                    taps a point, in pixels from the lower left corner
//     drag 0 -400 0.3 Scroll View    drags from the node, or a point, by this much in 0.3 seconds
//     key Escape                     presses a key: one character, or a name from engine::Key
//     type Ada                       types a text
//     # remark
//
// A node is given by its name or the last parts of its path. If several match, the first one that can be tapped is
// used.
class InputScript : public RoutineHost {
public:
    // Throws Error, with file and line, if it doesn't understand something.
    InputScript(const std::string& file, std::string_view text);

    void Start() { StartRoutine(Play()); }
    bool Finished() const { return next_ == steps_.size(); }
    // The step that is still waiting, for a run that ended too early: "taps.txt: tap Canvas/Home/Start".
    std::string WaitsFor() const { return file_ + ": " + (Finished() ? "" : steps_[next_].line); }

private:
    struct Step {
        std::string line;
        std::function<Routine()> play;
    };
    // A node, or a point if there is no name.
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
