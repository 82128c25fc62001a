#include "framework/ui/fit/AutoCanvasLayer.hpp"
#include "framework/ui/TransformTools.hpp"

namespace GameFramework {

void AutoCanvasLayer::Sort() {
    Ref<Canvas> own = Get<Canvas>(), outer = TransformTools::FindNearCanvas(&Node());
    if (!own || !outer) return;
    own->sortingLayer = outer->sortingLayer;
    own->SetOverrideSorting(true);
    own->sortingOrder = outer->sortingOrder + OrderOffer;
}

}
