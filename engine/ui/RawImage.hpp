#pragma once
#include "engine/ui/Graphic.hpp"

namespace engine {

// Shows a whole texture, or a part of it: pictures from outside, and what cameras draw into.
class RawImage : public Graphic {
public:
    Ref<Texture> GetTexture() const { return texture_; }
    void SetTexture(Ref<Texture> texture);
    // In parts of the texture; beyond 0 to 1 it repeats.
    Rect UvRect() const { return uvRect_; }
    void SetUvRect(Rect part);

protected:
    void FillMesh(UIMesh& mesh) override { mesh.AddQuad(Area().Rectangle(), ToPixel(GetColor()), uvRect_); }
    Ref<Texture> MainTexture() const override { return texture_; }

private:
    Ref<Texture> texture_;
    Rect uvRect_{0, 0, 1, 1};

    BOOST_DESCRIBE_CLASS(RawImage, (Graphic), (), (), (texture_))
};

}
