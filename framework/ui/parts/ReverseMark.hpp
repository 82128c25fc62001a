#pragma once
#include "engine/ui/Image.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// A picture that is drawn only outside the masks above it.
class ReverseMark : public Image {
protected:
    Ref<Material> MaterialStep(Ref<Material> base) override;

private:
    BOOST_DESCRIBE_CLASS(ReverseMark, (Image), (), (), ())
};

}
