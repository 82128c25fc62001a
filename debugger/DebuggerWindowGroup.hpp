#pragma once
#include "debugger/IDebuggerWindow.hpp"

namespace GameFramework {

// Windows side by side, each below a tab. A path such as "Information/Input/Touch" leads through groups to a window.
class DebuggerWindowGroup : public IDebuggerWindow {
public:
    int DebuggerWindowCount() const { return static_cast<int>(children_.size()); }
    int SelectedIndex() const { return selected_; }
    // Tells no window that it is entered or left.
    void SetSelectedIndex(int index) { selected_ = index; }
    // None when the index is past the end.
    Own<IDebuggerWindow> SelectedWindow() const;
    std::vector<std::string> GetDebuggerWindowNames() const;

    Own<IDebuggerWindow> GetDebuggerWindow(std::string_view path) const;
    // Makes the groups on the way. Raises GameFrameworkException when the name is taken.
    void RegisterDebuggerWindow(std::string_view path, Own<IDebuggerWindow> window);
    // False when there is no such window.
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
    // None when there is no child of that name; a plain window is an error.
    Own<DebuggerWindowGroup> Group(std::string_view name) const;

    std::vector<Child> children_;
    int selected_ = 0;
};

}
