#pragma once
#include "framework/ui/BaseItem.hpp"

namespace GameFramework {

class IDynamicListProvider;

// The base of a DynamicList's cells. A cell shows one entry after another as the list is scrolled.
class DynamicBaseItem : public BaseItem {
public:
    DynamicBaseItem() { ownsObject_ = false; } // the list does

    // Called once, before the cell has its node.
    virtual void OnCreate(IDynamicListProvider& provider) = 0;
    // Shows the entry with this index.
    virtual void OnRenderer(int index) = 0;
};

// For cells that want to know when they stop showing an entry.
struct IDynamicHidden {
    virtual ~IDynamicHidden() = default;
    virtual void OnHidden() = 0;
};

// For lists with a selected entry: what the entries have, and how the cells learn of it.
struct ISelectData {
    bool Selected = false;
    // Entries with the same hash code are selected together. Each entry has its own, unless its class hides this
    // operation.
    std::size_t GetHashCode() const { return std::hash<const ISelectData*>()(this); }
};
struct IDynamicRenderSelect {
    virtual ~IDynamicRenderSelect() = default;
    virtual void OnSelect() = 0;
    virtual void OnDeSelect() = 0;
};

}
