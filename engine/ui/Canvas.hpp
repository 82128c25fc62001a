#pragma once
#include "engine/render/Camera.hpp"
#include "engine/render/DrawList.hpp"
#include "engine/render/Drawable.hpp"
#include "engine/ui/UIComponent.hpp"

namespace engine {

class CanvasContent;

enum class CanvasSpace {
    Camera,  // fills the view of its camera, at a distance in front of it
    Overlay, // fills the screen above all cameras; its units in the world are pixels
    World,   // stands in the scene like a board
};
BOOST_DESCRIBE_ENUM(CanvasSpace, Camera, Overlay, World)

// Draws the graphics below its node, in the order of the tree, what comes later above what comes earlier. The topmost
// canvas sets the size of everything below from the screen.
//
// A canvas below another one is drawn by that one, unless it overrides the sorting: then it has its own sorting layer and
// order, and redrawing it leaves the other alone.
class Canvas final : public Drawable {
public:
    Canvas();
    ~Canvas() override;

    // Of the topmost canvas.
    CanvasSpace space = CanvasSpace::Overlay;
    Ref<engine::Camera> camera;
    float planeDistance = 100;
    // The texture coordinates beside uv0 that somebody asked for: uv1 = 1, uv2 = 2, uv3 = 4. All reach the shader anyway.
    int extraChannels = 0;

    bool OverridesSorting() const { return overrideSorting_; }
    void SetOverrideSorting(bool overrides);

    // The next active canvas above; none for the topmost one.
    Ref<Canvas> Above() const;
    bool IsRoot() const { return !Above(); }
    bool DrawsItself() const { return overrideSorting_ || IsRoot(); }
    const Canvas& Root() const;
    // Through which it is seen and touched; none for an overlay.
    Ref<engine::Camera> ViewCamera() const;
    // In canvas units.
    Vec2 Size() const { return Node().transform.MakeRect().Size(); }

    // Takes over the size of the screen; the frame does it too.
    void FitToScreen();

    // What it holds, as the tree stands now.
    CanvasContent& Content();

    void Draw(DrawList& list) override;
    bool SeenBy(const engine::Camera* camera) const override;
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    bool overrideSorting_ = false;
    std::unique_ptr<CanvasContent> content_;

    BOOST_DESCRIBE_CLASS(Canvas, (Drawable), (space, camera, planeDistance, extraChannels), (), (overrideSorting_))
};

// The frame's step before drawing: layout, then the meshes of what has changed.
void UpdateCanvases();
// Those that are not drawn by another one, in the order in which equal sorting draws them.
std::vector<Ref<Canvas>> DrawingCanvases();

}
