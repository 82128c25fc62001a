#include "framework/core/MsgDispatcher.hpp"
#include <map>

namespace GameFramework {
namespace {

using Handlers = Event<void(const Values&)>;

// Holds a name only while it has handlers.
std::map<std::string, Handlers, std::less<>> listeners;

template<class Handler>
void Remove(std::string_view name, const Handler& handler) {
    auto found = listeners.find(name);
    if (found == listeners.end()) return;
    found->second.Remove(handler);
    if (found->second.Empty()) listeners.erase(found);
}

}

Token MsgDispatcher::AddEventListener(std::string_view name, EventHandler handler) {
    auto found = listeners.find(name);
    if (found == listeners.end()) found = listeners.emplace(name, Handlers()).first;
    return found->second.Add(std::move(handler));
}

void MsgDispatcher::RemoveEventListener(std::string_view name, const EventHandler& handler) { Remove(name, handler); }
void MsgDispatcher::RemoveEventListener(std::string_view name, Token token) { Remove(name, token); }

bool MsgDispatcher::HasEventListener(std::string_view name) { return listeners.contains(name); }

void MsgDispatcher::SendMessage(std::string_view name, const Values& args) {
    auto found = listeners.find(name);
    if (found == listeners.end()) return;
    // A copy: the handlers may take the name off the map.
    Handlers handlers = found->second;
    handlers(args);
}

void MsgDispatcher::SendMessageGetKey(std::string_view name, Values args) {
    args.emplace_back(name);
    SendMessage(name, args);
}

void MsgDispatcher::ClearEvent() { listeners.clear(); }

}
