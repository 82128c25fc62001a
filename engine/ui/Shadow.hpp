#pragma once
#include "engine/ui/MeshModifier.hpp"

namespace engine {

// Draws the graphic on the same node once more behind it, shifted and in one colour.
class Shadow : public MeshModifier {
public:
    void ModifyMesh(UIMesh& mesh) override;

private:
    engine::Color color_{0, 0, 0, 0.5f};
    Vec2 distance_{0, -4};

    BOOST_DESCRIBE_CLASS(Shadow, (MeshModifier), (), (), (color_, distance_))
};

}
