#pragma once
#include "framework/ui/list/ControlHandlers.hpp"
#include "framework/ui/list/DynamicBaseItem.hpp"
#include "framework/ui/list/DynamicRect.hpp"
#include <optional>

namespace GameFramework {

// One of a DynamicList's few cells, with the entry that it shows at the moment.
class DynamicRenderItem : public Counted {
public:
    Ref<IDynamicListProvider> dynamicListProvider;
    Ref<SceneObject> sceneObject; // null until the list has this many entries

    DynamicBaseItem& baseItem() const { return *baseItem_; }
    void SetBaseItem(Own<DynamicBaseItem> item) {
        baseItem_ = std::move(item);
        OnBaseItemSet();
    }

    // The handlers that its node has without the cell.
    ControlHandlers handlers;

    // Empty while it shows nothing.
    std::optional<DynamicRect> cell;

    virtual void Render() {
        if (cell) baseItem_->OnRenderer(cell->Index);
    }
    virtual void OnBaseItemSet() {}
    void OnHidden() {
        if (auto* listener = dynamic_cast<IDynamicHidden*>(baseItem_.Get())) listener->OnHidden();
    }

private:
    Own<DynamicBaseItem> baseItem_;
};

}
