#include "framework/ui/BaseItem.hpp"

namespace GameFramework {
namespace {

// Keeps a cell alive as long as its node, even if nobody else does, and ends it with the node.
class CellOwner : public Component {
public:
    Own<BaseItem> cell;
    void OnDestroyed() override { cell->Dispose(); }
    // If the node was never active, OnDestroyed isn't called.
    ~CellOwner() override {
        if (cell) cell->Dispose();
    }
    BOOST_DESCRIBE_CLASS(CellOwner, (Component), (), (), ())
};

}

void BaseItem::InstantiateNoNewItem(Ref<SceneObject> object) {
    LeaveNode();
    Ref<CellOwner> owner = object->Add<CellOwner>();
    owner->cell = Own<BaseItem>(this);
    owner_ = owner;
    initSceneObject(object);
}

void BaseItem::LeaveNode() { DestroyNow(std::exchange(owner_, nullptr)); }

}
