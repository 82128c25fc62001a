#pragma once
#include "engine/base/Ref.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// A page of the debugger. It is updated and drawn only while its tab is selected.
class IDebuggerWindow : public Counted {
public:
    // Once for each registration, and Shutdown when that ends.
    virtual void Initialize(const Values& args) {}
    virtual void Shutdown() {}
    virtual void OnEnter() {}
    virtual void OnLeave() {}
    virtual void OnUpdate(float elapseSeconds, float realElapseSeconds) {}
    // Several times a frame, see Gui.
    virtual void OnDraw() = 0;
};

}
