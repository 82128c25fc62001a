#pragma once
#include "engine/ui/Graphic.hpp"

namespace engine {

// Shows a whole texture, such as a picture from outside the game or one that a camera draws into.
class RawImage : public Graphic {
public:
    void SetTexture(Ref<Texture> texture);

protected:
    Ref<Texture> MainTexture() const override { return texture_; }

private:
    Ref<Texture> texture_;

    BOOST_DESCRIBE_CLASS(RawImage, (Graphic), (), (), (texture_))
};

}
