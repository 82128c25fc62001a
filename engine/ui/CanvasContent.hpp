#pragma once
#include "engine/ui/CanvasBatches.hpp"
#include "engine/ui/Graphic.hpp"

namespace engine {

class Canvas;
class CanvasGroup;
class Mask;
class RectMask;

// What one canvas draws: a list of everything below it, rebuilt only when that part of the tree has changed.
class CanvasContent {
public:
    explicit CanvasContent(Canvas& canvas) : canvas_(canvas) {}
    ~CanvasContent();

    // The steps of a frame: tell components about changed rectangles, build meshes (returns whether there were any to
    // build), and combine them.
    void Notice();
    bool BuildMeshes();
    void BuildBatches();
    void Draw(DrawList& list) const;

    // In drawing order. Valid until the tree changes.
    std::span<Graphic* const> Graphics();
    std::span<const Batch> Batches() const { return batches_; }

private:
    // Groups and clips are stored after those around them; -1 means none.
    struct Fade {
        CanvasGroup* group;
        int outer;
        float alpha = 1;
    };
    struct Clip {
        RectMask* mask;
        int outer;
        Rect rectangle;
    };
    struct Around {
        int fade = -1, clip = -1, stencilDepth = 0;
    };
    struct Piece {
        Graphic* graphic;
        int fade, clip;
        // Set on the second piece of a mask's graphic, which removes the mask's stencil marks.
        bool closesMask = false;
        std::uint32_t version = 0;
    };
    // What the player sees: a rectangle, in the space to which fromWorld converts.
    struct View {
        Mat4 fromWorld{1};
        Rect rectangle;
        bool operator==(const View&) const = default;
        bool Shows(const Rect& bounds, const Mat4& world) const;
    };
    struct Watched {
        UIComponent* component;
        std::uint32_t version = 0;
    };

    bool TreeChanged() const;
    void Refresh();
    void Walk(SceneObject& node, Around around);
    bool FadesChanged();
    void PlaceClips(const Mat4& toCanvas);
    std::optional<View> FindView() const;
    std::optional<CanvasPiece> Place(const Piece& piece, const Mat4& toCanvas) const;

    Canvas& canvas_;
    std::uint32_t treeVersion_ = 0;
    bool walked_ = false, stale_ = true;
    float alphaAbove_ = 1;
    std::vector<Graphic*> graphics_;
    std::vector<Piece> pieces_;
    std::vector<Watched> watched_;
    std::vector<Fade> fades_;
    std::vector<Clip> clips_;
    std::optional<View> view_;
    Ref<Geometry> geometry_;
    std::vector<Batch> batches_;
};

}
