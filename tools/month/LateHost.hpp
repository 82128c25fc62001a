#pragma once
#include "engine/base/Random.hpp"
#include "engine/time/Routine.hpp"
#include "sdk/HostCalls.hpp"

// Stands in front of the phone's host application. What is answered later anyway begins at once, after half a minute or
// never.
class LateHost : public GameFramework::HostApplication, public engine::RoutineHost {
public:
    ~LateHost() override;
    void Start();
    GameFramework::Value Call(std::string_view hostClass, std::string_view method,
                              const GameFramework::Values& arguments) override;

private:
    engine::Routine CallLater(std::string hostClass, std::string method, GameFramework::Values arguments,
                              double seconds);
    GameFramework::HostApplication* host_ = nullptr;
    engine::Random random_{engine::NewSeed()};
};
