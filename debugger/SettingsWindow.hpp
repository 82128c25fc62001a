#pragma once
#include "debugger/ScrollableDebuggerWindowBase.hpp"
#include <array>

namespace GameFramework {

// The debugger's size and scale. Changes are saved for the next run, but only while this page is selected.
class SettingsWindow : public ScrollableDebuggerWindowBase {
public:
    void Initialize(const Values& args) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void OnDrawScrollableContent() override;

    std::array<float, 7> stored_{};
};

}
