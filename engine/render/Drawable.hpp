#pragma once
#include "engine/render/SortingLayer.hpp"
#include "engine/scene/SceneObject.hpp"

namespace engine {

class Camera;
class DrawList;

// A visible component. Each frame, every camera asks the active drawables that it sees to write themselves into its
// draw list.
class Drawable : public Component {
public:
    SortingLayer sortingLayer = SortingLayer::Default;
    int sortingOrder = 0;

    virtual void Draw(DrawList& list) = 0;

    // By default, true if the camera's mask includes the node's layer. No camera means the screen itself, which is
    // drawn last: that is for overlay canvases.
    virtual bool SeenBy(const Camera* camera) const;

    // Overrides must call this.
    void OnEnabled() override;

private:
    friend void DrawFrame();
    bool listed_ = false;
    BOOST_DESCRIBE_CLASS(Drawable, (Component), (sortingLayer, sortingOrder), (), ())
};

}
