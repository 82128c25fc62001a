#pragma once
#include "framework/core/GlobalEventType.hpp"
#include "framework/core/MessageBus.hpp"

namespace GameFramework {

// The bus shared by the framework, the sdk and the games.
class MsgDispatcher : public MessageBus<MsgDispatcher> {
public:
    // Removes all listeners in the whole program, when the game ends.
    static void ClearEvent() { Clear(); }
};

}
