#pragma once
#include "debugger/IDebuggerWindow.hpp"

namespace GameFramework {

// Windows side by side, each with a tab. A path such as "Information/Input/Touch" leads through groups to a window.
class DebuggerWindowGroup : public IDebuggerWindow {
public:
    int DebuggerWindowCount() const { return static_cast<int>(children_.size()); }
    int SelectedIndex() const { return selected_; }
    // Doesn't call OnEnter or OnLeave.
    void SetSelectedIndex(int index) { selected_ = index; }
    // Null if the index is past the end.
    Own<IDebuggerWindow> SelectedWindow() const;
    std::vector<std::string> GetDebuggerWindowNames() const;

    Own<IDebuggerWindow> GetDebuggerWindow(std::string_view path) const;
    // Creates missing groups on the way. Throws GameFrameworkException if the name is taken.
    void RegisterDebuggerWindow(std::string_view path, Own<IDebuggerWindow> window);
    // False if there is no such window.
    bool SelectDebuggerWindow(std::string_view path);
    bool UnregisterDebuggerWindow(std::string_view path);

    void Shutdown() override;
    void OnEnter() override;
    void OnLeave() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnDraw() override {} // DebuggerSystem draws the tabs

private:
    struct Child {
        std::string name;
        Own<IDebuggerWindow> window;
    };
    std::vector<Child>::const_iterator Find(std::string_view name) const;
    // Null if there is no child of that name. Throws if it is a plain window.
    Own<DebuggerWindowGroup> Group(std::string_view name) const;

    std::vector<Child> children_;
    int selected_ = 0;
};

}
