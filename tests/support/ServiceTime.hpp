#pragma once
#include "engine/app/Frame.hpp"
#include "framework/resources/WebRequestManager.hpp"
#include "tools/accounts/service/AccountService.hpp"
#include <thread>

// Runs a frame of a game that uses an account service. The game's time stands still until the service has answered,
// unless the answer is held: on a busy machine answers come late. Returns the seconds that have passed.
inline double RunFrameWith(const accounts::AccountService& service, double seconds = 0.02) {
    const auto requests = GameFramework::WebRequestManager::Instance()->GetAllWebRequestInfos().size();
    const bool waits = requests > service.Held();
    if (waits) std::this_thread::sleep_for(std::chrono::microseconds(200));
    seconds = waits ? 0.0001 : seconds;
    engine::RunFrame(seconds);
    return seconds;
}
