#pragma once
#include "debugger/ScrollableDebuggerWindowBase.hpp"
#include <array>

namespace GameFramework {

// Size and scale of the debugger. They are kept for the next run while this page is selected.
class SettingsWindow : public ScrollableDebuggerWindowBase {
public:
    void Initialize(const Values& args) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void OnDrawScrollableContent() override;

    std::array<float, 7> stored_{};
};

}
