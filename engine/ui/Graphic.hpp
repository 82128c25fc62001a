#pragma once
#include "engine/assets/Texture.hpp"
#include "engine/base/Event.hpp"
#include "engine/ui/UIComponent.hpp"
#include "engine/ui/UIMesh.hpp"

namespace engine {

// A UI node that draws something: a picture, a text. It says what has changed and its canvas draws it anew later in the
// frame:
//
//     class Disc : public Graphic {
//     public:
//         void SetSteps(int steps) {
//             if (Change(steps_, steps)) MarkVertices();
//         }
//     protected:
//         void FillMesh(UIMesh& mesh) override;
//     };
//
// Setting a value that it has already marks nothing.
class Graphic : public UIComponent {
public:
    engine::Color GetColor() const { return color_; }
    void SetColor(engine::Color color);

    // Whether touches end here. They do on its whole rectangle, also where nothing is drawn.
    bool CatchesTaps() const { return catchesTaps_; }
    void SetCatchesTaps(bool catches) { catchesTaps_ = catches; }

    // What the canvas has to do anew in this frame. Vertices also raises the event.
    void MarkVertices();
    void MarkMaterial();
    void MarkLayout();
    void MarkAll();
    // A handler may change the graphic, which marks it again.
    Event<void()> verticesMarked;

    void OnEnabled() override;
    void OnDisabled() override;
    void OnRectChanged() override;

protected:
    // The mesh comes empty; mesh modifiers of the node follow. Without override: the rectangle in the graphic's colour.
    virtual void FillMesh(UIMesh& mesh);
    // What the mesh's uv0 refers to; none is plain white.
    virtual Ref<Texture> MainTexture() const { return nullptr; }

    template<class T> static bool Change(T& stored, const T& value) {
        if (stored == value) return false;
        stored = value;
        return true;
    }

private:
    engine::Color color_;
    bool catchesTaps_ = true;
    bool verticesMarked_ = true, materialMarked_ = true;

    BOOST_DESCRIBE_CLASS(Graphic, (UIComponent), (), (), (color_, catchesTaps_))
};

// Rewrites the mesh of the graphic on the same node, each time it is built, in the order of the components.
class MeshModifier : public UIComponent {
public:
    virtual void ModifyMesh(UIMesh& mesh) = 0;

    // None when the node has none.
    Ref<Graphic> GetGraphic() const { return Get<Graphic>(); }
    void OnEnabled() override { MarkVertices(); }
    void OnDisabled() override { MarkVertices(); }

protected:
    void MarkVertices() {
        if (Ref<Graphic> graphic = GetGraphic()) graphic->MarkVertices();
    }

    BOOST_DESCRIBE_CLASS(MeshModifier, (UIComponent), (), (), ())
};

}
