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
    void OnInputDown(float x, float y);
    void OnInputMove(float x, float y);
    void OnInputUp(float x, float y);
    bool DropOn(Cell to);
    void LetGo();
    void PutBack();

    bool listens_ = false;
    Ref<CharacterBase> character_;
    Tween lift_;
    Own<BagCharacterData> shown_;
};

}
