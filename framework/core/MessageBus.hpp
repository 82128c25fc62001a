#pragma once
#include "framework/core/GameFramework.hpp"
#include <map>

namespace GameFramework {

// A bus on which parts that don't know each other exchange notices. A message is a name and some values; sending it calls
// the handlers of that name at once, in the order of adding. Each class that derives from it is a bus of its own:
//
//     class MsgDispatcher : public MessageBus<MsgDispatcher> {};
//     MsgDispatcher::AddEventListener(GlobalEventType::GameFocus, {this, &Clock::OnFocus});
//     void Clock::OnFocus(const Values& args) { bool focused = ValueAt<bool>(args, 0); }
//     MsgDispatcher::SendMessage(GlobalEventType::GameFocus, {true});
//
// Screens, controls and everything else that derives from Listener call Listen instead, which removes the handler, too.
//
// A send calls the handlers that stood there when it began, whatever they add, remove or clear meanwhile; those whose
// object has gone are left out. An error in a handler ends the send and reaches the sender. To announce facts, such as
// a purchase or a won level, use SendToAll: every handler hears it, even if one fails.
template<class Bus>
class MessageBus {
public:
    using EventHandler = Callback<void(const Values&)>;

    // The token removes a lambda again.
    static Token AddEventListener(std::string_view name, EventHandler handler) {
        auto found = listeners_.find(name);
        if (found == listeners_.end()) found = listeners_.emplace(name, Handlers()).first;
        return found->second.Add(std::move(handler));
    }
    // Removes the last equal handler, if there is one.
    static void RemoveEventListener(std::string_view name, const EventHandler& handler) { Remove(name, handler); }
    static void RemoveEventListener(std::string_view name, Token token) { Remove(name, token); }
    static bool HasEventListener(std::string_view name) { return listeners_.contains(name); }

    static void SendMessage(std::string_view name, const Values& args = {}) {
        auto found = listeners_.find(name);
        if (found == listeners_.end()) return;
        // A copy: the handlers may take the name off the map.
        Handlers handlers = found->second;
        handlers(args);
    }
    // Errors are logged, and end here.
    static void SendToAll(std::string_view name, const Values& args = {}) {
        auto found = listeners_.find(name);
        if (found == listeners_.end()) return;
        const Handlers handlers = found->second;
        handlers.RaiseToAll(name, args);
    }
    // The handlers get the name as a further, last value.
    static void SendMessageGetKey(std::string_view name, Values args = {}) {
        if (!HasEventListener(name)) return;
        args.emplace_back(name);
        SendMessage(name, args);
    }

    // Drops every listener.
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
