#pragma once
#include "engine/ui/UIComponent.hpp"

namespace engine {

// Draws the graphics below it, in the order of the tree.
class Canvas : public UIComponent {
public:
    BOOST_DESCRIBE_CLASS(Canvas, (UIComponent), (), (), ())
};

}
