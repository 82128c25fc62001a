#include "engine/app/Frame.hpp"
#include "engine/input/Input.hpp"
#include "engine/physics/ColliderPress.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/physics/PhysicsBody.hpp"
#include "engine/render/Camera.hpp"
#include "engine/scene/Layers.hpp"
#include <gtest/gtest.h>

namespace engine {
namespace {

template<class T>
Ref<T> NewCollider(const char* name, Vec3 position, const char* layer = "Default") {
    Ref<SceneObject> node = NewObject(name);
    node->transform.SetPosition(position);
    node->SetLayer(LayerNumber(layer));
    return node->Add<T>();
}

TEST(Physics, RaysEnterTheNearestShapeFromOutside) {
    Ref<SphereCollider> ball = NewCollider<SphereCollider>("Ball", {0, 0, 10}, "Enemy1");
    ball->radius = 1;
    Ref<BoxCollider> box = NewCollider<BoxCollider>("Box", {0, 0, 20}, "Enemy2");
    box->size = {2, 2, 4};
    // A square of two triangles that faces against z.
    Ref<Mesh> square =
        new Mesh("Square", {{{{-1, -1, 0}}, {{-1, 1, 0}}, {{1, 1, 0}}, {{1, -1, 0}}}, {0, 1, 2, 0, 2, 3}});
    Ref<MeshCollider> wall = NewCollider<MeshCollider>("Wall", {0, 0, 30}, "Enemy3");
    wall->mesh = square;

    struct Case {
        const char* what;
        Vec3 from, direction;
        int layers;
        Ref<Collider> hit;
        float distance;
    };
    const int all = AllLayers, enemy2 = LayerMask("Enemy2"), enemy3 = LayerMask("Enemy3");
    const Case cases[] = {
        {"nearest", {0, 0, 0}, {0, 0, 1}, all, ball, 9},
        {"by layer", {0, 0, 0}, {0, 0, 1}, enemy2, box, 18},
        {"mesh", {0.5f, 0.5f, 0}, {0, 0, 1}, enemy3, wall, 30},
        {"mesh from behind", {0, 0, 40}, {0, 0, -1}, enemy3, nullptr, 0},
        {"starts in the ball", {0, 0, 10}, {0, 0, 1}, all, box, 8},
        {"starts in the box", {0, 0, 19}, {0, 0, 1}, enemy2, nullptr, 0},
        {"box from its side", {5, 0, 21.9f}, {-1, 0, 0}, all, box, 4},
        {"beside the box", {5, 0, 22.1f}, {-1, 0, 0}, all, nullptr, 0},
        {"away", {0, 0, 0}, {0, 0, -1}, all, nullptr, 0},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        const RayHit hit = Raycast({each.from, each.direction}, std::numeric_limits<float>::max(), each.layers);
        EXPECT_EQ(hit.collider, each.hit);
        EXPECT_NEAR(hit.distance, each.distance, 1e-4);
    }
    EXPECT_FALSE(Raycast({{}, {0, 0, 1}}, 8.9f)) << "too short";
    EXPECT_FALSE(Linecast({}, {0, 0, 8.9f}));
    EXPECT_TRUE(Linecast({}, {0, 0, 9.1f}));

    // Queries notice what has moved, grown or disappeared since.
    ball->Node().SetActive(false);
    EXPECT_EQ(Raycast({{}, {0, 0, 1}}).collider, Ref<Collider>(box));
    box->Node().transform.SetLocalEuler({0, 90, 0});
    EXPECT_NEAR(Raycast({{}, {0, 0, 1}}).distance, 19, 1e-4);
    box->size = {4, 2, 2};
    EXPECT_NEAR(Raycast({{}, {0, 0, 1}}).distance, 18, 1e-4);
    box->Node().transform.SetLocalScale({0.5f, 1, 1});
    EXPECT_NEAR(Raycast({{}, {0, 0, 1}}).distance, 19, 1e-4);
    box->Node().transform.SetLocalScale(Vec3());
    EXPECT_EQ(Raycast({{}, {0, 0, 1}}).collider, Ref<Collider>(wall)) << "a hidden object catches nothing";
    wall->SetEnabled(false);
    EXPECT_FALSE(Raycast({{}, {0, 0, 1}}));
    Destroy(square);
}

TEST(Physics, CapsulesTouchAllNearTheirLine) {
    Ref<SphereCollider> ball = NewCollider<SphereCollider>("Ball", {0, 0, 0});
    ball->radius = 1;
    Ref<BoxCollider> box = NewCollider<BoxCollider>("Box", {10, 0, 0});
    box->size = {2, 2, 2};
    using Found = std::vector<Ref<Collider>>;
    struct Case {
        const char* what;
        Vec3 from, to;
        Found found;
    };
    const Case cases[] = {
        {"through both", {-5, 0, 0}, {15, 0, 0}, {ball, box}},
        {"grazes the ball", {-5, 1.02f, 0}, {5, 1.02f, 0}, {ball}},
        {"misses the ball", {-5, 1.04f, 0}, {5, 1.04f, 0}, {}},
        {"grazes a face of the box", {5, 1.02f, 0.5f}, {15, 1.02f, 0.5f}, {box}},
        {"misses the face", {5, 1.04f, 0.5f}, {15, 1.04f, 0.5f}, {}},
        {"across an edge of the box", {11.01f, 1.01f, -5}, {11.01f, 1.01f, 5}, {box}},
        {"misses the edge", {11.03f, 1.03f, -5}, {11.03f, 1.03f, 5}, {}},
        {"inside the box", {10, 0, 0.1f}, {10, 0.1f, 0}, {box}},
        {"ends before the box", {5, 0, 0}, {8.96f, 0, 0}, {}},
        {"ends at the box", {5, 0, 0}, {8.98f, 0, 0}, {box}},
        {"a point", {0, 1.02f, 0}, {0, 1.02f, 0}, {ball}},
    };
    for (const Case& each : cases) EXPECT_EQ(OverlapCapsule(each.from, each.to, 0.03f), each.found) << each.what;
    EXPECT_EQ(OverlapCapsule({-5, 0, 0}, {15, 0, 0}, 0.03f, LayerMask("UI")), Found());
}

TEST(Physics, PolygonsKnowWhatIsInside) {
    Ref<PolygonCollider> polygon = NewObject("Arrow")->Add<PolygonCollider>();
    polygon->points = {{0, 0}, {4, 0}, {4, 4}, {2, 1}, {0, 4}};
    polygon->Node().transform.SetPosition({10, 0, 0});
    EXPECT_TRUE(polygon->Contains({10.5f, 2}));
    EXPECT_TRUE(polygon->Contains({13.5f, 2}));
    EXPECT_FALSE(polygon->Contains({12, 2})) << "in the notch";
    EXPECT_FALSE(polygon->Contains({2, 0.5f}));
}

struct TouchListener : Component, TouchHandler, PressHandler {
    std::string heard;
    void OnTouch(Collider& other) override { heard += "touch " + other.Node().Name() + ";"; }
    void OnPress() override { heard += "press;"; }
    BOOST_DESCRIBE_CLASS(TouchListener, (Component), (), (), ())
};

TEST(Physics, BodiesFlyFallAndTouch) {
    Ref<SphereCollider> ball = NewCollider<SphereCollider>("Stone", {0, 10, 0});
    ball->radius = 0.1f;
    Ref<PhysicsBody> body = ball->Node().Add<PhysicsBody>();
    Ref<TouchListener> stone = ball->Node().Add<TouchListener>();
    Ref<BoxCollider> sheet = NewCollider<BoxCollider>("Sheet", {1, 10, 0});
    sheet->size = {0.001f, 5, 5};
    Ref<TouchListener> sheetListener = sheet->Node().Add<TouchListener>();
    Ref<BoxCollider> ghost = NewCollider<BoxCollider>("Ghost", {1.5f, 10, 0}, "Water");
    ghost->size = {0.1f, 5, 5};
    Physics().SetLayersMeet(LayerNumber("Default"), LayerNumber("Water"), false);

    body->AddForce({500, 0, 0}); // 10 per second after one step of 0.02
    for (int i = 0; i < 10; ++i) RunFrame(0.02);
    EXPECT_NEAR(ball->Node().transform.Position().x, 2, 1e-4);
    EXPECT_NEAR(ball->Node().transform.Position().y, 10 - 9.81 * 0.02 * 0.02 * 55, 1e-4);
    EXPECT_EQ(stone->heard, "touch Sheet;") << "once, though a step is longer than the sheet is thick";
    EXPECT_EQ(sheetListener->heard, "touch Stone;");
    Physics() = {};
}

TEST(Physics, PressesReachTheColliderThatWasDrawnLast) {
    auto newCamera = [](float depth, const char* layer) {
        Ref<Camera> camera = NewObject("Camera")->Add<Camera>();
        camera->orthographic = true;
        camera->depth = depth;
        camera->cullingMask = LayerMask(layer);
        return camera;
    };
    Ref<Camera> world = newCamera(0, "Default");
    newCamera(1, "UI");
    Ref<BoxCollider> tower = NewCollider<BoxCollider>("Tower", {0, 0, 5});
    Ref<BoxCollider> glass = NewCollider<BoxCollider>("Glass", {0, 0, 9}, "UI");
    glass->size = {1, 1, 0};
    Ref<TouchListener> towerListener = tower->Node().Add<TouchListener>(),
                       glassListener = glass->Node().Add<TouchListener>();

    const Vec2 middle = world->PixelSize() / 2, corner{1, 1};
    auto tap = [](Vec2 place) {
        TheInput().SendTouch(0, TouchPhase::Began, place);
        RunFrame(0.02);
        TheInput().SendTouch(0, TouchPhase::Ended, place);
        RunFrame(0.02);
    };
    tap(middle);
    EXPECT_EQ(glassListener->heard, "press;");
    EXPECT_EQ(towerListener->heard, "");
    glass->SetEnabled(false);
    tap(middle);
    EXPECT_EQ(towerListener->heard, "press;");
    tap(corner);
    EXPECT_EQ(towerListener->heard, "press;");
}

}
}
