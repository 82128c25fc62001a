#include "engine/ui/CanvasContent.hpp"
#include "engine/render/Screen.hpp"
#include "engine/scene/Hooks.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/CanvasGroup.hpp"
#include "engine/ui/LayoutGroup.hpp"
#include "engine/ui/RectMask.hpp"
#include "engine/ui/Rectangles.hpp"

namespace engine {
namespace {

// A scale of 0 hides a node and everything below it.
bool Flat(const Mat4& m) { return glm::dot(m[0], m[0]) == 0 || glm::dot(m[1], m[1]) == 0; }

// Also works for a matrix without depth.
Mat4 Inverse(Mat4 m) {
    if (glm::dot(m[2], m[2]) == 0) m[2] = glm::vec4(glm::cross(glm::vec3(m[0]), glm::vec3(m[1])), 0);
    return glm::inverse(m);
}

bool Within(const Rect& inner, const Rect& outer) {
    return inner.x >= outer.x && inner.y >= outer.y && inner.x + inner.width <= outer.x + outer.width &&
           inner.y + inner.height <= outer.y + outer.height;
}

}

CanvasContent::~CanvasContent() {
    if (geometry_) Bury(*geometry_);
}

bool CanvasContent::TreeChanged() const { return !walked_ || treeVersion_ != canvas_.Node().TreeVersion(); }

void CanvasContent::Refresh() {
    if (!TreeChanged()) return;
    walked_ = stale_ = true;
    treeVersion_ = canvas_.Node().TreeVersion();
    graphics_.clear();
    pieces_.clear();
    watched_.clear();
    fades_.clear();
    clips_.clear();
    if (canvas_.DrawsItself()) Walk(canvas_.Node(), {});
}

void CanvasContent::Walk(SceneObject& node, Around around) {
    if (!node.ActiveSelf()) return;
    Graphic* graphic = nullptr;
    Mask* mask = nullptr;
    std::size_t firstWatched = watched_.size();
    const int clipAround = around.clip; // a clip doesn't affect the graphic on its own node
    for (Component* component : node.Components()) {
        if (!component->Active()) continue;
        auto* part = dynamic_cast<UIComponent*>(component);
        if (!part) {
            auto* canvas = dynamic_cast<Canvas*>(component);
            if (!canvas || canvas == &canvas_ || !canvas->OverridesSorting()) continue;
            // This canvas draws itself.
            watched_.resize(firstWatched);
            return;
        }
        watched_.push_back({part});
        if (auto* found = dynamic_cast<Graphic*>(part))
            graphic = found;
        else if (auto* found = dynamic_cast<Mask*>(part))
            mask = found;
        else if (auto* found = dynamic_cast<LayoutGroup*>(part))
            found->NoticeChildren();
        else if (auto* found = dynamic_cast<CanvasGroup*>(part)) {
            fades_.push_back({found, around.fade});
            around.fade = static_cast<int>(fades_.size()) - 1;
        } else if (auto* found = dynamic_cast<RectMask*>(part)) {
            clips_.push_back({found, around.clip, {}});
            around.clip = static_cast<int>(clips_.size()) - 1;
        }
    }
    if (graphic) {
        graphics_.push_back(graphic);
        pieces_.push_back({graphic, around.fade, clipAround});
        graphic->SetStencilDepth(around.stencilDepth, mask);
        if (mask) ++around.stencilDepth;
    }
    for (SceneObject* child : node.Children()) Walk(*child, around);
    if (graphic && mask) pieces_.push_back({graphic, around.fade, clipAround, true});
}

std::span<Graphic* const> CanvasContent::Graphics() {
    Refresh();
    return graphics_;
}

void CanvasContent::Notice() {
    Refresh();
    for (std::size_t i = 0; i < watched_.size(); ++i) {
        Watched& watched = watched_[i];
        std::uint32_t version = watched.component->Node().transform.Version();
        if (std::exchange(watched.version, version) == version) continue;
        watched.component->NoticeRect();
        if (TreeChanged()) {
            // The hook has changed the tree, so start over. Components that have been told aren't told again.
            Refresh();
            i = static_cast<std::size_t>(-1);
        }
    }
}

bool CanvasContent::BuildMeshes() {
    Refresh();
    bool any = false;
    for (std::size_t i = 0; i < pieces_.size(); ++i) {
        Graphic& graphic = *pieces_[i].graphic;
        if (!(graphic.verticesMarked_ || graphic.materialMarked_) || Flat(graphic.Node().transform.WorldMatrix()))
            continue;
        any = stale_ = true;
        CallHook(graphic, "Rebuild", [&] { graphic.Rebuild(); });
        if (TreeChanged()) return true;
    }
    return any;
}

bool CanvasContent::FadesChanged() {
    // Groups above this canvas count too, though another canvas draws what is there.
    float above = 1;
    for (SceneObject* node = canvas_.Node().Parent().Get(); node; node = node->Parent().Get())
        if (Ref<CanvasGroup> group = node->Get<CanvasGroup>(); group && group->Active()) above *= group->Alpha();
    bool changed = std::exchange(alphaAbove_, above) != above;
    for (Fade& fade : fades_) {
        float alpha =
            fade.group->Alpha() * (fade.outer < 0 ? above : fades_[static_cast<std::size_t>(fade.outer)].alpha);
        changed |= std::exchange(fade.alpha, alpha) != alpha;
    }
    return changed;
}

void CanvasContent::PlaceClips(const Mat4& toCanvas) {
    for (Clip& clip : clips_) {
        const Transform& transform = clip.mask->Node().transform;
        clip.rectangle = BoundsOf(transform.Rect().Rectangle(), toCanvas * transform.WorldMatrix());
        if (clip.outer >= 0)
            clip.rectangle = Intersection(clip.rectangle, clips_[static_cast<std::size_t>(clip.outer)].rectangle);
    }
}

bool CanvasContent::View::Shows(const Rect& bounds, const Mat4& world) const {
    return Overlap(BoundsOf(bounds, fromWorld * world), rectangle);
}

// None if the position on the screen depends on the depth: for canvases in the scene and perspective cameras.
std::optional<CanvasContent::View> CanvasContent::FindView() const {
    const Canvas& root = canvas_.Root();
    const Camera* camera = root.ViewCamera().Get();
    if (root.space == CanvasSpace::World || (camera && !camera->orthographic)) return std::nullopt;
    if (!camera)
        return View{
            .rectangle = {0, 0, static_cast<float>(TheScreen().Width()), static_cast<float>(TheScreen().Height())}};
    const Vec2 extent = camera->ViewExtent(0);
    return View{camera->ViewMatrix(), {-extent.x, -extent.y, extent.x * 2, extent.y * 2}};
}

void CanvasContent::BuildBatches() {
    Refresh();
    stale_ |= FadesChanged();
    std::optional<View> view = FindView();
    stale_ |= std::exchange(view_, view) != view;
    for (Piece& piece : pieces_) {
        std::uint32_t version = piece.graphic->Node().transform.Version();
        stale_ |= std::exchange(piece.version, version) != version;
    }
    if (!std::exchange(stale_, false)) return;

    const Mat4& world = canvas_.Node().transform.WorldMatrix();
    std::vector<CanvasPiece> drawn;
    if (!Flat(world)) {
        Mat4 toCanvas = Inverse(world);
        PlaceClips(toCanvas);
        drawn.reserve(pieces_.size());
        for (const Piece& piece : pieces_)
            if (std::optional<CanvasPiece> placed = Place(piece, toCanvas)) drawn.push_back(*placed);
    }
    if (!geometry_) geometry_ = new Geometry;
    batches_ = MakeBatches(drawn, geometry_);
    for (Batch& batch : batches_) batch.inScene = canvas_.Root().space == CanvasSpace::World;
}

// None for what can't be seen. Masks are always drawn, because what they clip depends on their stencil marks.
std::optional<CanvasPiece> CanvasContent::Place(const Piece& piece, const Mat4& toCanvas) const {
    const Graphic& graphic = *piece.graphic;
    const Mat4& world = graphic.Node().transform.WorldMatrix();
    CanvasPiece out;
    out.alpha = piece.fade < 0 ? alphaAbove_ : fades_[static_cast<std::size_t>(piece.fade)].alpha;
    out.fence = graphic.mask_.Exists();
    if (Flat(world)) return std::nullopt;
    if (!out.fence && (out.alpha <= 0 || !graphic.visible_ || (view_ && !view_->Shows(graphic.meshBounds_, world))))
        return std::nullopt;
    out.toCanvas = toCanvas * world;
    out.bounds = BoundsOf(graphic.meshBounds_, out.toCanvas);
    if (piece.clip >= 0 && graphic.Maskable()) {
        const Rect& clip = clips_[static_cast<std::size_t>(piece.clip)].rectangle;
        if (!Overlap(clip, out.bounds) && !out.fence) return std::nullopt;
        if (!Within(out.bounds, clip)) out.clip = clip;
    }
    out.mesh = &graphic.mesh_;
    out.material = (piece.closesMask ? graphic.unmaskMaterial_ : graphic.drawnMaterial_).Get();
    out.texture = graphic.MainTexture().Get();
    return out;
}

void CanvasContent::Draw(DrawList& list) const {
    const Mat4& world = canvas_.Node().transform.WorldMatrix();
    for (const Batch& batch : batches_)
        // A texture that has been unloaded leaves its place empty.
        if (!batch.texture.WasSet() || batch.texture) list.Add(batch, world);
}

}
