#pragma once
#include "engine/animation/Tween.hpp"
#include "modes/bag/BagCharacterData.hpp"
#include "modes/shared/Cell.hpp"

namespace Proj_morlu::Fight {

class CharacterBase;

// Before the fight, the player drags creatures from cell to cell: onto a free one, to swap places with another
// creature, or onto an equal one to merge with it. Dropped anywhere else, they spring back.
class CharacterDrag : public Object {
public:
    void Start();
    // A creature that is being dragged springs back.
    void Stop();

private:
    // Where the finger holds the creature's feet; nullopt if that is off the ground.
    std::optional<Vec3> FeetAt(float x, float y) const;
    void OnInputDown(float x, float y);
    void OnInputMove(float x, float y);
    void OnInputUp(float x, float y);
    bool DropOn(Cell to);
    void LetGo();
    void PutBack();

    bool listens_ = false;
    Ref<CharacterBase> character_;
    Vec3 grip_; // from its feet to where the finger points
    Tween lift_;
    Own<BagCharacterData> shown_;
};

}
