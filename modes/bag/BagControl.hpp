#pragma once
#include "framework/core/IControl.hpp"
#include "modes/bag/BagCharacterData.hpp"

namespace Proj_morlu {

// Handles a creature that is dropped on the bag, or one from the bag that is dropped on the field.
class BagControl : public ControlBase<BagControl> {
public:
    static constexpr const char* TipLast = "Tip.Bag.Last";

    // Set by the battle screen.
    bool IsOpenBag = false;
    // The bag is below this height of the UI root.
    float BagBorderY() const;

    void Bag_StartMove(Own<BagCharacterData> data);
    void Bag_EndMove(Own<BagCharacterData> data);

    void OnInit() override;
    void Updata(float elapseSeconds, float realElapseSeconds) override;

private:
    void DropFromBag(const BagCharacterData& data);
    void DropFromField(const BagCharacterData& data);
    void OnFightStart(const Values& args);
};

}
