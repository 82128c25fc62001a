#pragma once
#include "engine/ui/MeshModifier.hpp"

namespace engine {

// A dark edge around the letters of the text on the same node, which keeps it readable on any picture. The edge lies
// behind all letters and is drawn from the same glyphs, cut further out.
class Outline : public MeshModifier {
public:
    engine::Color GetColor() const { return color_; }
    void SetColor(engine::Color color) { Set(color_, color); }
    // In units of the full text size: a text that shrinks to fit gets a thinner edge.
    float Width() const { return width_; }
    void SetWidth(float width) { Set(width_, width); }
    // How far a second edge sticks out below, which makes the letters look thick.
    void SetDrop(float drop) { Set(drop_, drop); }

    void ModifyMesh(UIMesh& mesh) override;

private:
    template<class T>
    void Set(T& stored, const T& value) {
        if (stored == value) return;
        stored = value;
        MarkVertices();
    }
    engine::Color color_{0, 0, 0, 1};
    float width_ = 4, drop_ = 0;

    BOOST_DESCRIBE_CLASS(Outline, (MeshModifier), (), (), (color_, width_, drop_))
};

}
