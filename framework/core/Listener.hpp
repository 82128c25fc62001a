#pragma once
#include "framework/core/MsgDispatcher.hpp"

namespace GameFramework {

// Hears messages, from Listen to StopListening. Screens, list cells, controls, data managers and the states of machines
// derive from it. Their listening ends with them, so there is nothing to remove.
//
//     void ShopControl::OnInit() { Listen(GlobalEventType::WarWin, {this, &ShopControl::OnWarWin}); }
class Listener {
public:
    void StopListening() {
        for (const Action& stop : std::exchange(stops_, {})) stop();
    }

protected:
    // Twice with the same method is the same as once; a lambda is another one each time.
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
