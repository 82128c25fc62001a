#pragma once
#include "engine/animation/Tween.hpp"
#include "modes/bag/BagCharacterData.hpp"
#include "modes/shared/Cell.hpp"

namespace Proj_morlu::Fight {

class CharacterBase;

// Before the fight the player's finger carries his creatures from cell to cell: onto a free one, in exchange for another
// creature, or onto an equal one, with which it merges. Dropped anywhere else they spring back.
class CharacterDrag : public Object {
public:
    void Start();
    // What is in the air springs back.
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
