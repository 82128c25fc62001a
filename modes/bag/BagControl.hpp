#pragma once
#include "framework/core/IControl.hpp"
#include "modes/bag/BagCharacterData.hpp"

namespace Proj_morlu {

// What happens when a creature is dropped over the bag, or one from the bag over the field.
class BagControl : public ControlBase<BagControl> {
public:
    static constexpr const char* TipLast = "Tip.Bag.Last";

    // The battle screen sets it.
    bool IsOpenBag = false;
    // Below this height of the UI root lies the bag.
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
