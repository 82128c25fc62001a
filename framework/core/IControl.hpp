#pragma once
#include "framework/core/Listener.hpp"

namespace GameFramework {

// A piece of game logic that lives as long as the running game: levels, shop, arena. ReruRizaLogicModule drives it.
class IControl : public Object, public Listener {
public:
    // For the control's own use.
    bool ActiveUpdate = false;

    virtual void OnInit() {}
    // In seconds; the first value follows the time scale.
    virtual void Updata(float elapseSeconds, float realElapseSeconds) {}
    // Called when the game ends. Take back whatever others still hold, such as handlers.
    virtual void OnDispose() {}
    // Called after OnDispose.
    virtual void Drop() = 0;
};

// Gives a control its single instance, created on first use. The next game starts with a new one.
//
//     class ShopControl : public ControlBase<ShopControl> { ... };
//     ShopControl::I().Open();
template<class T>
class ControlBase : public IControl {
public:
    static T& I() {
        if (!instance_) instance_ = new T;
        return *instance_;
    }
    // The control's own code may still be running, so its memory is freed at the end of the frame.
    void Drop() override {
        if (instance_ != this) return;
        instance_ = nullptr;
        Bury(*this);
    }

private:
    static inline T* instance_ = nullptr;
};

}
