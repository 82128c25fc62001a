#pragma once
#include "debugger/ScrollableDebuggerWindowBase.hpp"

// What the player's hands and the phone's sensors say, read again each time. A sensor that was switched on stays on.
namespace GameFramework {

class InputSummaryInformationWindow : public ScrollableDebuggerWindowBase {
    void OnDrawScrollableContent() override;
};

class InputTouchInformationWindow : public ScrollableDebuggerWindowBase {
    void OnDrawScrollableContent() override;
};

class InputLocationInformationWindow : public ScrollableDebuggerWindowBase {
    void OnDrawScrollableContent() override;
};

class InputAccelerationInformationWindow : public ScrollableDebuggerWindowBase {
    void OnEnter() override; // it has no switch of its own
    void OnLeave() override;
    void OnDrawScrollableContent() override;
};

class InputGyroscopeInformationWindow : public ScrollableDebuggerWindowBase {
    void OnDrawScrollableContent() override;
};

class InputCompassInformationWindow : public ScrollableDebuggerWindowBase {
    void OnDrawScrollableContent() override;
};

}
