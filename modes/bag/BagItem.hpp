#pragma once
#include "framework/ui/BaseItem.hpp"
#include "modes/bag/BagCharacterData.hpp"

namespace Proj_morlu::UI::MainMenu {

// A creature in the bag. The battle screen has one more, which follows the finger while a creature is dragged between
// bag and field: below the bag's border it shows the cell, above it the creature itself.
class BagItem : public BaseItem {
public:
    // Unless it is a cell of the bag, this begins a drag.
    void SetData(bool isBagCell, Own<BagCharacterData> data);
    const Own<BagCharacterData>& bagCharacter() const { return data_; }
    void Refresh() override;
    void SetMask(bool gray);
    // The part of the cell that touches hit.
    Ref<SceneObject> OnlyRaycastTarget() const { return Get("objInfo"); }

    // The creature goes back to where it came from.
    void CancelDrag();

private:
    void OnDispose() override { CancelDrag(); }
    void OnPressBagCell();

    void BeginDrag();
    void OnDragMove(float x, float y);
    void OnDragEnd(float x, float y);
    void Carry(std::optional<Vec3> ground, bool overField);
    void EndDrag();

    Own<BagCharacterData> data_;
    bool isDragging_ = false;
};

}
