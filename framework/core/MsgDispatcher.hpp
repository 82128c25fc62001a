#pragma once
#include "framework/core/GameFramework.hpp"
#include "framework/core/GlobalEventType.hpp"

namespace GameFramework {

// The bus on which parts that don't know each other exchange notices. A message is a name and some values; sending it
// calls the handlers of that name at once, in the order of adding.
//
//     MsgDispatcher::AddEventListener(GlobalEventType::GameFocus, {this, &Clock::OnFocus});
//     void Clock::OnFocus(const Values& args) { bool focused = args[0].As<bool>(); }
//     MsgDispatcher::SendMessage(GlobalEventType::GameFocus, {true});
//
// A send calls the handlers that stood there when it began, whatever they add, remove or clear meanwhile; those whose
// object has gone are left out. An error in a handler ends the send and reaches the sender.
class MsgDispatcher {
public:
    using EventHandler = Callback<void(const Values&)>;

    // The token removes a lambda again.
    static Token AddEventListener(std::string_view name, EventHandler handler);
    // Removes the last equal handler, if there is one.
    static void RemoveEventListener(std::string_view name, const EventHandler& handler);
    static void RemoveEventListener(std::string_view name, Token token);
    static bool HasEventListener(std::string_view name);

    static void SendMessage(std::string_view name, const Values& args = {});
    // The handlers get the name as a further, last value.
    static void SendMessageGetKey(std::string_view name, Values args = {});

    // Drops every listener of the whole program: the game ends.
    static void ClearEvent();
};

}
