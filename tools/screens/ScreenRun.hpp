#pragma once
#include "engine/time/Routine.hpp"
#include <functional>
#include <memory>
#include <set>
#include <string>
#include <vector>

// Goes through the screens of a game and saves a picture of each: FOLDER/NAME.png. It prints which texts don't fit, or
// only fit when they are tiny, and writes all texts into FOLDER/texts.
class ScreenRun : public engine::RoutineHost {
public:
    // Takes only pictures whose names begin with one of `wanted`, or all if it is empty.
    ScreenRun(std::string folder, std::vector<std::string> wanted)
        : folder_(std::move(folder)), wanted_(std::move(wanted)) {}
    void Start() { StartRoutine(Run()); }

protected:
    virtual engine::Routine Tour() = 0;

    bool IsWanted(std::string_view name) const;
    // Opens something, presses buttons in it one after the other and takes the picture; then closes what has opened.
    engine::Routine Picture(std::string name, std::function<void()> open = {}, std::vector<std::string> buttons = {});
    // Takes a picture of a part of the screen that one button opens and another one closes.
    engine::Routine Part(std::string name, std::string open, std::string close);
    static void Press(const std::string& button);
    // Closes all other screens; returns false if there are none.
    static bool CloseAllBut(const std::vector<std::string>& screens);

private:
    engine::Routine Run();
    void ReadTexts(const std::string& name);

    std::string folder_;
    std::vector<std::string> wanted_;
    std::set<std::string> texts_;
};

// For the main game, from the first day on, and for the second one.
std::unique_ptr<ScreenRun> MakeMainScreens(std::string folder, std::vector<std::string> wanted);
std::unique_ptr<ScreenRun> MakeSecondScreens(std::string folder, std::vector<std::string> wanted);
