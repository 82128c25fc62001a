#pragma once
#include "engine/ui/Graphic.hpp"

namespace engine {

// Rewrites the mesh of the graphic on the same node, each time it is built, in the order of the components.
class MeshModifier : public UIComponent {
public:
    // Also called while the component is switched off: then most leave the mesh as it is.
    virtual void ModifyMesh(UIMesh& mesh) = 0;

    // None when the node has none.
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
