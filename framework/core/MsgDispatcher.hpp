#pragma once
#include "framework/core/GlobalEventType.hpp"
#include "framework/core/MessageBus.hpp"

namespace GameFramework {

// The bus of the framework, the sdk and the games.
class MsgDispatcher : public MessageBus<MsgDispatcher> {
public:
    // Drops every listener of the whole program: the game ends.
    static void ClearEvent() { Clear(); }
};

}
