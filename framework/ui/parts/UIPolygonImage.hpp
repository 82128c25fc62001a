#pragma once
#include "engine/physics/Collider.hpp"
#include "engine/ui/Image.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Draws nothing and catches the touches within the outline of the PolygonCollider on its node.
class UIPolygonImage : public Image {
public:
    bool TakesTap(Vec2 screenPoint, Ref<Camera> camera) const override;

protected:
    void FillMesh(UIMesh& mesh) override {}

private:
    BOOST_DESCRIBE_CLASS(UIPolygonImage, (Image), (), (), ())
};

}
