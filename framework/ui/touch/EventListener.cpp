#include "framework/ui/touch/EventListener.hpp"
#include "engine/ui/Graphic.hpp"
#include <algorithm>

namespace GameFramework {

void CatchTaps(SceneObject& node) {
    if (Ref<Graphic> own = node.Get<Graphic>()) return own->SetCatchesTaps(true);
    std::vector<Ref<Graphic>> inside = node.GetAllInTree<Graphic>(Inactive::Include);
    if (std::ranges::any_of(inside, [](const Ref<Graphic>& each) { return each->CatchesTaps(); })) return;
    for (const Ref<Graphic>& each : inside) each->SetCatchesTaps(true);
}

}
