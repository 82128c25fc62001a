#pragma once
#include "engine/ui/Fitter.hpp"

namespace engine {

// The node becomes as large as its content wants.
class ContentFitter : public Fitter {
public:
    bool width = false, height = true;

    void Arrange(Axis axis) override;

private:
    BOOST_DESCRIBE_CLASS(ContentFitter, (Fitter), (width, height), (), ())
};

}
