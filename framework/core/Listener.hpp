#pragma once
#include "framework/core/MsgDispatcher.hpp"

namespace GameFramework {

// Receives messages from Listen until StopListening. Screens, list cells, controls, data managers and states derive
// from it. They stop listening when they end, so there is nothing to remove.
//
//     void ShopControl::OnInit() { Listen(GlobalEventType::WarWin, {this, &ShopControl::OnWarWin}); }
class Listener {
public:
    void StopListening() {
        for (const Action& stop : std::exchange(stops_, {})) stop();
    }

protected:
    // Listening twice with the same method counts once; each lambda counts as a new one.
    template<class Bus = MsgDispatcher>
    void Listen(std::string_view message, MsgDispatcher::EventHandler handler) {
        const Action stop = [message = std::string(message), handler] { Bus::RemoveEventListener(message, handler); };
        stop();
        stops_.push_back(stop);
        Bus::AddEventListener(message, std::move(handler));
    }

private:
    std::vector<Action> stops_;
};

}
