#pragma once
#include "engine/render/SortingLayer.hpp"
#include "engine/scene/SceneObject.hpp"

namespace engine {

class Camera;
class DrawList;

// A component that can be seen. In every frame each camera asks all active drawables that it sees to write what they
// look like into its draw list.
class Drawable : public Component {
public:
    SortingLayer sortingLayer = SortingLayer::Default;
    int sortingOrder = 0;

    virtual void Draw(DrawList& list) = 0;

    // By default: on a layer that the camera's mask holds. Without a camera the screen itself is meant, which is drawn
    // last: that is for an overlay canvas.
    virtual bool SeenBy(const Camera* camera) const;

    // A derived class that overrides this calls it too.
    void OnEnabled() override;

private:
    friend void DrawFrame();
    bool listed_ = false;
    BOOST_DESCRIBE_CLASS(Drawable, (Component), (sortingLayer, sortingOrder), (), ())
};

}
