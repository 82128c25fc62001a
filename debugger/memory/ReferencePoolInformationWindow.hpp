#pragma once
#include "debugger/ScrollableDebuggerWindowBase.hpp"

namespace GameFramework {

// What the framework's pools of reusable objects have done so far.
class ReferencePoolInformationWindow : public ScrollableDebuggerWindowBase {
    void OnDrawScrollableContent() override;
    bool fullClassNames = false;
};

}
