#pragma once
#include "engine/ui/Canvas.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Goes on a canvas inside another one, and sorts it relative to that one.
class AutoCanvasLayer : public Component {
public:
    int OrderOffer = 0; // added to the order of the outer canvas

    // Right away, or the first frame would be drawn below the outer canvas. A window gets its own order later.
    void OnCreated() override { Sort(); }
    void OnStarted() override { Sort(); }

private:
    void Sort();
    BOOST_DESCRIBE_CLASS(AutoCanvasLayer, (Component), (OrderOffer), (), ())
};

}
