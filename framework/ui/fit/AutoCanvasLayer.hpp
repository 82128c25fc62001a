#pragma once
#include "engine/ui/Canvas.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Beside a canvas within another one: sorts it relative to that one.
class AutoCanvasLayer : public Component {
public:
    int OrderOffer = 0; // added to the order of the outer canvas

    // At once, or its first frame would lie below the outer canvas. A window gets its own order later.
    void OnCreated() override { Sort(); }
    void OnStarted() override { Sort(); }

private:
    void Sort();
    BOOST_DESCRIBE_CLASS(AutoCanvasLayer, (Component), (OrderOffer), (), ())
};

}
