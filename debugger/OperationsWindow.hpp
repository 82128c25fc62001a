#pragma once
#include "debugger/ScrollableDebuggerWindowBase.hpp"

namespace GameFramework {

class OperationsWindow : public ScrollableDebuggerWindowBase {
    void OnDrawScrollableContent() override;
};

}
