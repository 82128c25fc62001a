#pragma once
#include "engine/scene/SceneObject.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu {

// A creature that is being dragged, or shown in a cell of the bag. Whoever creates this disposes of it.
class BagCharacterData : public Counted {
public:
    BagCharacterData(bool isInBag, int index, int characterId, Ref<SceneObject> characterObject)
        : isInBag(isInBag), index(index), characterId(characterId), characterObject(characterObject) {}
    ~BagCharacterData() override { Dispose(); }

    const bool isInBag; // otherwise it comes from the field
    const int index;    // in the bag
    const int characterId;
    // The model on the field. A creature from the bag gets its own model, which is destroyed with this.
    Ref<SceneObject> characterObject;

    // From now on its stars are shown above its head.
    void InitCharacterStar();
    void ShowCharacter(bool visible);
    void Dispose();
    // If this is true, a model that finishes loading must be ignored.
    bool IsDisposed() const { return disposed_; }

private:
    void PlaceStar();
    Ref<SceneObject> star_, showPoint_;
    bool starVisible_ = false, disposed_ = false;
    int updateId_ = -1;
};

}
