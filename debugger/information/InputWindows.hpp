#pragma once
#include "debugger/ScrollableDebuggerWindowBase.hpp"

// Pages with touches, keys and the phone's sensors, read again for each frame. Enabled sensors stay on.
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
    void OnEnter() override; // it has no "Enable" button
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
