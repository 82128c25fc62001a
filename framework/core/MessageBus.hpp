#pragma once
#include "framework/core/GameFramework.hpp"
#include <map>

namespace GameFramework {

// A bus on which parts that don't know each other exchange messages. A message is a name and some values; sending it
// calls the handlers for that name at once, in the order they were added. Each derived class is a separate bus:
//
//     class MsgDispatcher : public MessageBus<MsgDispatcher> {};
//     MsgDispatcher::AddEventListener(GlobalEventType::GameFocus, {this, &Clock::OnFocus});
//     void Clock::OnFocus(const Values& args) { bool focused = ValueAt<bool>(args, 0); }
//     MsgDispatcher::SendMessage(GlobalEventType::GameFocus, {true});
//
// Screens, controls and everything else that derives from Listener call Listen instead, which also removes the handler.
//
// A message goes to the handlers that were registered when it was sent, whatever they add, remove or clear meanwhile.
// Handlers whose object is gone are skipped. If a handler throws, sending stops and the exception reaches the sender.
// To announce facts, such as a purchase or a won level, use SendToAll: every handler is called, even if one throws.
template<class Bus>
class MessageBus {
public:
    using EventHandler = Callback<void(const Values&)>;

    // Use the token to remove a lambda.
    static Token AddEventListener(std::string_view name, EventHandler handler) {
        auto found = listeners_.find(name);
        if (found == listeners_.end()) found = listeners_.emplace(name, Handlers()).first;
        return found->second.Add(std::move(handler));
    }
    // Removes the last handler equal to this one, if any.
    static void RemoveEventListener(std::string_view name, const EventHandler& handler) { Remove(name, handler); }
    static void RemoveEventListener(std::string_view name, Token token) { Remove(name, token); }
    static bool HasEventListener(std::string_view name) { return listeners_.contains(name); }

    static void SendMessage(std::string_view name, const Values& args = {}) {
        auto found = listeners_.find(name);
        if (found == listeners_.end()) return;
        // A copy, because the handlers may remove the name from the map.
        Handlers handlers = found->second;
        handlers(args);
    }
    // Exceptions are logged and go no further.
    static void SendToAll(std::string_view name, const Values& args = {}) {
        auto found = listeners_.find(name);
        if (found == listeners_.end()) return;
        const Handlers handlers = found->second;
        handlers.RaiseToAll(name, args);
    }
    // Passes the name to the handlers as an additional last value.
    static void SendMessageGetKey(std::string_view name, Values args = {}) {
        if (!HasEventListener(name)) return;
        args.emplace_back(name);
        SendMessage(name, args);
    }

    // Removes all listeners.
    static void Clear() { listeners_.clear(); }

private:
    using Handlers = Event<void(const Values&)>;

    template<class Handler>
    static void Remove(std::string_view name, const Handler& handler) {
        auto found = listeners_.find(name);
        if (found == listeners_.end()) return;
        found->second.Remove(handler);
        if (found->second.Empty()) listeners_.erase(found);
    }

    // Holds a name only while it has handlers.
    static inline std::map<std::string, Handlers, std::less<>> listeners_;
};

}
