#include "debugger/DebuggerWindowGroup.hpp"
#include "framework/core/GameFrameworkException.hpp"
#include <algorithm>

namespace GameFramework {
namespace {

struct Path {
    std::string_view group, rest; // if there is no group, rest is the name of a window
    bool hasGroup = false;

    explicit Path(std::string_view path) : rest(path) {
        std::size_t slash = path.find('/');
        if (slash == std::string_view::npos || slash + 1 == path.size()) return;
        hasGroup = true;
        group = path.substr(0, slash);
        rest = path.substr(slash + 1);
    }
};

}

std::vector<DebuggerWindowGroup::Child>::const_iterator DebuggerWindowGroup::Find(std::string_view name) const {
    return std::ranges::find(children_, name, &Child::name);
}

Own<DebuggerWindowGroup> DebuggerWindowGroup::Group(std::string_view name) const {
    auto found = Find(name);
    if (found == children_.end()) return nullptr;
    auto* group = dynamic_cast<DebuggerWindowGroup*>(found->window.Get());
    if (!group) throw GameFrameworkException("'" + std::string(name) + "' is a debugger window and no group.");
    return Own<DebuggerWindowGroup>(group);
}

Own<IDebuggerWindow> DebuggerWindowGroup::SelectedWindow() const {
    if (selected_ < 0 || selected_ >= DebuggerWindowCount()) return nullptr;
    return children_[selected_].window;
}

std::vector<std::string> DebuggerWindowGroup::GetDebuggerWindowNames() const {
    std::vector<std::string> names;
    for (const Child& child : children_) names.push_back(child.name);
    return names;
}

Own<IDebuggerWindow> DebuggerWindowGroup::GetDebuggerWindow(std::string_view text) const {
    Path path(text);
    if (path.hasGroup) {
        Own<DebuggerWindowGroup> group = Group(path.group);
        return group ? group->GetDebuggerWindow(path.rest) : nullptr;
    }
    auto found = Find(path.rest);
    return found == children_.end() ? nullptr : found->window;
}

void DebuggerWindowGroup::RegisterDebuggerWindow(std::string_view text, Own<IDebuggerWindow> window) {
    if (text.empty()) throw GameFrameworkException("Path is invalid.");
    Path path(text);
    auto found = Find(path.hasGroup ? path.group : path.rest);
    if (!path.hasGroup) {
        if (found != children_.end()) throw GameFrameworkException("Debugger window has been registered.");
        children_.push_back({std::string(path.rest), std::move(window)});
        return;
    }
    if (found == children_.end()) {
        children_.push_back({std::string(path.group), Make<DebuggerWindowGroup>()});
        found = children_.end() - 1;
    }
    auto* group = dynamic_cast<DebuggerWindowGroup*>(found->window.Get());
    if (!group)
        throw GameFrameworkException("Debugger window has been registered, can not create debugger window group.");
    group->RegisterDebuggerWindow(path.rest, std::move(window));
}

bool DebuggerWindowGroup::SelectDebuggerWindow(std::string_view text) {
    Path path(text);
    Own<DebuggerWindowGroup> group = path.hasGroup ? Group(path.group) : nullptr;
    auto found = Find(path.hasGroup ? path.group : path.rest);
    if (found == children_.end()) return false;
    selected_ = static_cast<int>(found - children_.begin());
    return !group || group->SelectDebuggerWindow(path.rest);
}

bool DebuggerWindowGroup::UnregisterDebuggerWindow(std::string_view text) {
    Path path(text);
    if (path.hasGroup) {
        Own<DebuggerWindowGroup> group = Group(path.group);
        return group && group->UnregisterDebuggerWindow(path.rest);
    }
    auto found = Find(path.rest);
    if (found == children_.end()) return false;
    Own<IDebuggerWindow> window = found->window;
    children_.erase(found);
    window->Shutdown();
    return true;
}

void DebuggerWindowGroup::Shutdown() {
    for (const Child& child : std::exchange(children_, {})) child.window->Shutdown();
}
void DebuggerWindowGroup::OnEnter() {
    if (Own<IDebuggerWindow> window = SelectedWindow()) window->OnEnter();
}
void DebuggerWindowGroup::OnLeave() {
    if (Own<IDebuggerWindow> window = SelectedWindow()) window->OnLeave();
}
void DebuggerWindowGroup::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    if (Own<IDebuggerWindow> window = SelectedWindow()) window->OnUpdate(elapseSeconds, realElapseSeconds);
}

}
