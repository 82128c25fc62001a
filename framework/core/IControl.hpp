#pragma once
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// A piece of game logic that lives as long as the program: levels, shop, arena. ReruRizaLogicModule drives it.
class IControl : public Object {
public:
    // For the control's own use.
    bool ActiveUpdate = false;

    virtual void OnInit() = 0;
    // In seconds; the first follows the time scale.
    virtual void Updata(float elapseSeconds, float realElapseSeconds) = 0;
    // Releases its state; the object stays.
    virtual void OnDispose() = 0;
};

// Gives a control its one instance, made at the first use.
//
//     class ShopControl : public ControlBase<ShopControl> { ... };
//     ShopControl::I().Open();
template<class T>
class ControlBase : public IControl {
public:
    static T& I() {
        static T& instance = *new T;
        return instance;
    }
};

}
