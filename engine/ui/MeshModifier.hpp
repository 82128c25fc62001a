#pragma once
#include "engine/ui/Graphic.hpp"

namespace engine {

// Rewrites the mesh of the graphic on the same node, each time it is built, in the order of the components.
class MeshModifier : public UIComponent {
public:
    // Also called while the component is disabled; most leave the mesh alone then.
    virtual void ModifyMesh(UIMesh& mesh) = 0;

    // None if the node has no graphic.
    Ref<Graphic> GetGraphic() const { return Get<Graphic>(); }
    void OnEnabled() override { MarkVertices(); }
    void OnDisabled() override { MarkVertices(); }

protected:
    void MarkVertices() {
        if (Ref<Graphic> graphic = GetGraphic()) graphic->MarkVertices();
    }

private:
    BOOST_DESCRIBE_CLASS(MeshModifier, (UIComponent), (), (), ())
};

}
