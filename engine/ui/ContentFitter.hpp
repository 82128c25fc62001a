#pragma once
#include "engine/ui/Fitter.hpp"

namespace engine {

// Makes its node as large as the content wants to be.
class ContentFitter : public Fitter {
public:
    bool width = false, height = true;

    void Arrange(Axis axis) override;

private:
    BOOST_DESCRIBE_CLASS(ContentFitter, (Fitter), (width, height), (), ())
};

}
