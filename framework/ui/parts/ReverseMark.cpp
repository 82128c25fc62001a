#include "framework/ui/parts/ReverseMark.hpp"

namespace GameFramework {

Ref<Material> ReverseMark::MaterialStep(Ref<Material> base) {
    Ref<Mask> mask = Get<Mask>();
    if (StencilDepth() == 0 || (mask && mask->Active())) return base;
    const int id = (1 << StencilDepth()) - 1;
    return WithStencil(base, {id, StencilOperation::Keep, Comparison::NotEqual, id, 0});
}

}
