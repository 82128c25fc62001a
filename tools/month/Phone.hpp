#pragma once
#include "engine/base/Random.hpp"
#include "engine/time/Date.hpp"
#include "engine/time/Routine.hpp"
#include "sdk/HostCalls.hpp"
#include <map>

// Does what players' phones do and a desktop doesn't; Phone.cpp reads as a list of it. It wraps the desktop's host
// application.
class Phone : public GameFramework::HostApplication, public engine::RoutineHost {
public:
    ~Phone() override;
    void Start();
    GameFramework::Value Call(std::string_view hostClass, std::string_view method,
                              const GameFramework::Values& arguments) override;

    // The server is in another time zone.
    static engine::Date ServerNow();

    // Another application comes to the front, and the game is paused for this long. Late in the evening the phone's
    // owner may fall asleep over it: then the game stays paused until the next day, wherever it was.
    void Leave(double seconds, const std::function<void()>& meanwhile = {});
    static constexpr float LongestFrame = 0.5f; // a longer one was spent in another application

private:
    using Operation = std::function<GameFramework::Value(const GameFramework::Values& arguments)>;
    void AnswerLate();
    void OpenApplications();
    engine::Routine Load(std::function<void()> part);
    engine::Routine PassFrames();
    engine::Routine Ring();
    engine::Routine Open(std::function<void()> application);
    engine::Routine CallLater(std::string hostClass, std::string method, GameFramework::Values arguments,
                              double seconds);
    bool Chance(float chance) { return random_.Range(0.0f, 1.0f) < chance; }

    GameFramework::HostApplication* host_ = nullptr;
    std::map<std::string, Operation, std::less<>> operations_;
    engine::Random random_{engine::NewSeed()};
    const float pays_ = Chance(0.3f) ? 0.8f : 0.05f; // how often the owner pays, today
    const bool isSlow_ = Chance(0.3f);               // each day is played on another phone
    const bool clockStands_ = Chance(0.5f);          // the clock of the frames, while the game is paused
    double away_ = 0;
};
