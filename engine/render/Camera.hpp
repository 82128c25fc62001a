#pragma once
#include "engine/render/RenderTexture.hpp"
#include "engine/scene/SceneObject.hpp"

namespace engine {

enum class ClearMode {
    Color, // starts with the background colour
    Depth, // draws over what is there
    Nothing,
};

// Looks along its node's forward direction and draws what it sees to the screen, or into a render texture. Cameras draw
// in the order of their depth. Screen points are in pixels from the lower left corner.
class Camera : public Component {
public:
    bool orthographic = false;
    // Half the height of the view, in world units.
    float orthographicSize = 5;
    // From the bottom to the top of the view, in degrees.
    float fieldOfView = 60;
    float nearPlane = 0.3f, farPlane = 1000;
    float depth = 0;
    // A combination of LayerMask values; all layers by default.
    int cullingMask = -1;
    ClearMode clear = ClearMode::Color;
    Color background{0, 0, 0, 1};
    // None: the screen.
    Ref<RenderTexture> target;

    // z is the distance in front of the camera, negative behind it.
    Vec3 WorldToScreen(Vec3 world) const;
    Vec3 ScreenToWorld(Vec3 screen) const;
    // From the near plane through a point on the screen.
    Ray ScreenRay(Vec2 screen) const;

    // The current size of the target or the screen, in pixels.
    Vec2 PixelSize() const;
    // Half the width and height of the view at this distance.
    Vec2 ViewExtent(float distance) const;
    Mat4 ViewMatrix() const;
    Mat4 ProjectionMatrix() const;

    void OnEnabled() override;

private:
    friend std::vector<Ref<Camera>> ActiveCameras();
    bool listed_ = false;
    BOOST_DESCRIBE_CLASS(Camera, (Component),
                         (orthographic, orthographicSize, fieldOfView, nearPlane, farPlane, depth, cullingMask, clear,
                          background, target),
                         (), ())
};
BOOST_DESCRIBE_ENUM(ClearMode, Color, Depth, Nothing)

// The active cameras in the order in which they draw.
std::vector<Ref<Camera>> ActiveCameras();

}
