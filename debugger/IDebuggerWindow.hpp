#pragma once
#include "engine/base/Ref.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// A page of the debugger. It is updated and drawn only while its tab is selected.
class IDebuggerWindow : public Counted {
public:
    // Called once for each registration; Shutdown is called when that ends.
    virtual void Initialize(const Values& args) {}
    virtual void Shutdown() {}
    virtual void OnEnter() {}
    virtual void OnLeave() {}
    virtual void OnUpdate(float elapseSeconds, float realElapseSeconds) {}
    // Called several times a frame, see Gui.
    virtual void OnDraw() = 0;
};

}
