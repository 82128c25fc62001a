#pragma once
#include "engine/ui/Layout.hpp"

namespace engine {

// Sizes its own node.
class Fitter : public LayoutController {
    BOOST_DESCRIBE_CLASS(Fitter, (LayoutController), (), (), ())
};

}
