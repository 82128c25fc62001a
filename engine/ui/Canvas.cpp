#include "engine/ui/Canvas.hpp"
#include "engine/render/Screen.hpp"
#include "engine/ui/CanvasContent.hpp"
#include "engine/ui/CanvasScaler.hpp"
#include "engine/ui/Layout.hpp"
#include "engine/ui/StencilMaterials.hpp"

namespace engine {
namespace {

std::vector<Ref<Canvas>>& All() {
    static auto& all = *new std::vector<Ref<Canvas>>;
    return all;
}

}

Canvas::Canvas() : content_(std::make_unique<CanvasContent>(*this)) {}
Canvas::~Canvas() = default;

void Canvas::SetOverrideSorting(bool overrides) {
    if (overrideSorting_ == overrides) return;
    overrideSorting_ = overrides;
    Node().TreeChanged();
}

Ref<Canvas> Canvas::Above() const {
    for (SceneObject* above = Node().Parent().Get(); above; above = above->Parent().Get())
        if (Ref<Canvas> canvas = above->Get<Canvas>(); canvas && canvas->Active()) return canvas;
    return nullptr;
}

const Canvas& Canvas::Root() const {
    Ref<Canvas> above = Above();
    return above ? above->Root() : *this;
}

Ref<Camera> Canvas::ViewCamera() const {
    const Canvas& root = Root();
    return root.space == CanvasSpace::Overlay ? nullptr : root.camera;
}

void Canvas::FitToScreen() {
    if (space == CanvasSpace::World || !IsRoot()) return;
    // Part of a template that isn't attached to its canvas yet.
    if (Ref<SceneObject> parent = Node().Parent(); parent && parent->transform.HasRect()) return;
    Camera* view = space == CanvasSpace::Camera ? camera.Get() : nullptr;
    Vec2 screen = view ? view->PixelSize()
                       : Vec2(static_cast<float>(TheScreen().Width()), static_cast<float>(TheScreen().Height()));
    Ref<CanvasScaler> scaler = Get<CanvasScaler>();
    const float scale = scaler ? scaler->FactorFor(screen) : 1;

    Transform& transform = Node().transform;
    transform.MakeRect().SetRootSize(screen / scale);
    if (!view) {
        transform.SetLocalScale(Vec3(scale));
        return transform.SetPosition(screen * 0.5f);
    }
    float height = view->orthographic ? view->orthographicSize * 2
                                      : planeDistance * 2 * std::tan(glm::radians(view->fieldOfView) / 2);
    transform.SetLocalScale(Vec3(scale * height / screen.y));
    Transform& eye = view->Node().transform;
    if (view->Node().IsBelow(Node())) {
        // A camera below its canvas follows the canvas, not the other way round.
        eye.SetPosition(transform.Position() - eye.Forward() * planeDistance);
    } else {
        transform.SetRotation(eye.Rotation());
        transform.SetPosition(eye.Position() + eye.Forward() * planeDistance);
    }
}

CanvasContent& Canvas::Content() { return *content_; }

void Canvas::Draw(DrawList& list) { content_->Draw(list); }

bool Canvas::SeenBy(const Camera* by) const {
    if (!DrawsItself()) return false;
    const Canvas& root = Root();
    if (root.space == CanvasSpace::World) return by && Drawable::SeenBy(by);
    return root.space == CanvasSpace::Overlay ? !by : root.camera.Get() == by;
}

void Canvas::OnCreated() { FitToScreen(); }
void Canvas::OnEnabled() {
    Drawable::OnEnabled();
    All().push_back(this);
    FitToScreen();
}
void Canvas::OnDisabled() {
    Drawable::OnDisabled();
    std::erase(All(), Ref<Canvas>(this));
}

std::vector<Ref<Canvas>> DrawingCanvases() {
    std::vector<Ref<Canvas>> drawing;
    for (const Ref<Canvas>& canvas : All())
        if (canvas && canvas->DrawsItself()) drawing.push_back(canvas);
    return drawing;
}

void UpdateCanvases() {
    for (const Ref<Canvas>& canvas : std::vector(All()))
        if (canvas) canvas->FitToScreen();

    // A new size can require another layout, and a layout can change sizes. If they never settle, the rest waits for
    // the next frame.
    constexpr int MostRounds = 10;
    auto forAll = [](auto step) {
        for (const Ref<Canvas>& canvas : DrawingCanvases())
            if (canvas) step(canvas->Content());
    };
    for (int round = 0; round < MostRounds; ++round) {
        forAll([](CanvasContent& content) { content.Notice(); });
        if (!RebuildMarkedLayouts()) break;
    }
    // Building one mesh can mark others.
    bool built = true;
    for (int round = 0; round < MostRounds && built; ++round) {
        built = false;
        forAll([&](CanvasContent& content) { built |= content.BuildMeshes(); });
    }
    RefreshStencilMaterials();
    forAll([](CanvasContent& content) { content.BuildBatches(); });
}

}
