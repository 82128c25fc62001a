#pragma once
#include "framework/core/Listener.hpp"

namespace GameFramework {

// A piece of game logic that lives as long as the running game: levels, shop, arena. ReruRizaLogicModule drives it.
class IControl : public Object, public Listener {
public:
    // For the control's own use.
    bool ActiveUpdate = false;

    virtual void OnInit() {}
    // In seconds; the first follows the time scale.
    virtual void Updata(float elapseSeconds, float realElapseSeconds) {}
    // The game ends: give back what others hold.
    virtual void OnDispose() {}
    // Comes after OnDispose.
    virtual void Drop() = 0;
};

// Gives a control its one instance, made at the first use. The next game begins with a fresh one.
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
    // Its own code may still be running: the memory goes when the frame has ended.
    void Drop() override {
        if (instance_ != this) return;
        instance_ = nullptr;
        Bury(*this);
    }

private:
    static inline T* instance_ = nullptr;
};

}
