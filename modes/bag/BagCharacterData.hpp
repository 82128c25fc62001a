#pragma once
#include "engine/scene/SceneObject.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu {

// A creature that is being dragged, or shown in a cell of the bag. Its creator disposes of it.
class BagCharacterData : public Counted {
public:
    BagCharacterData(bool isInBag, int index, int characterId, Ref<SceneObject> characterObject)
        : isInBag(isInBag), index(index), characterId(characterId), characterObject(characterObject) {}
    ~BagCharacterData() override { Dispose(); }

    const bool isInBag; // otherwise it comes from the field
    const int index;    // in the bag
    const int characterId;
    // The model on the field; of one from the bag a model of its own, which ends with this.
    Ref<SceneObject> characterObject;

    // Shows its stars over its head from now on.
    void InitCharacterStar();
    void ShowCharacter(bool visible);
    void Dispose();
    // A model that arrives after that is not taken any more.
    bool IsDisposed() const { return disposed_; }

private:
    void PlaceStar();
    Ref<SceneObject> star_, showPoint_;
    bool starVisible_ = false, disposed_ = false;
    int updateId_ = -1;
};

}
