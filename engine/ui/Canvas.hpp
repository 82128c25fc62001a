#pragma once
#include "engine/render/Camera.hpp"
#include "engine/render/DrawList.hpp"
#include "engine/render/Drawable.hpp"
#include "engine/ui/UIComponent.hpp"

namespace engine {

class CanvasContent;

enum class CanvasSpace {
    Camera,  // fills the view of its camera, at a distance in front of it
    Overlay, // fills the screen, in front of all cameras; its units in the world are pixels
    World,   // stands in the scene like a board
};
BOOST_DESCRIBE_ENUM(CanvasSpace, Camera, Overlay, World)

// Draws the graphics below its node in the order of the tree, later ones on top. The topmost canvas derives the size of
// everything below it from the screen.
//
// A nested canvas is drawn by the one above it, unless it overrides the sorting: then it has its own sorting layer and
// order, and redrawing it doesn't redraw the other.
class Canvas final : public Drawable {
public:
    Canvas();
    ~Canvas() override;

    // Only those of the topmost canvas count.
    CanvasSpace space = CanvasSpace::Overlay;
    Ref<engine::Camera> camera;
    float planeDistance = 100;
    // The texture coordinates besides uv0 that were asked for: uv1 = 1, uv2 = 2, uv3 = 4. The shader gets all of them
    // anyway.
    int extraChannels = 0;

    bool OverridesSorting() const { return overrideSorting_; }
    void SetOverrideSorting(bool overrides);

    // The nearest active canvas above; none for the topmost one.
    Ref<Canvas> Above() const;
    bool IsRoot() const { return !Above(); }
    bool DrawsItself() const { return overrideSorting_ || IsRoot(); }
    const Canvas& Root() const;
    // The camera through which the player sees and touches the canvas; none for an overlay.
    Ref<engine::Camera> ViewCamera() const;
    // In canvas units.
    Vec2 Size() const { return Node().transform.MakeRect().Size(); }

    // Adopts the size of the screen. Also called every frame.
    void FitToScreen();

    // What the canvas draws, for the tree as it is now.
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

// Called each frame before drawing: updates the layout, then the meshes of whatever has changed.
void UpdateCanvases();
// The canvases that no other one draws. Those with equal sorting are drawn in this order.
std::vector<Ref<Canvas>> DrawingCanvases();

}
