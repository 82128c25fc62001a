#include "engine/ui/AspectFitter.hpp"
#include "engine/ui/ContentFitter.hpp"
#include "engine/ui/GridGroup.hpp"
#include "engine/ui/LayoutElement.hpp"
#include "engine/ui/LineGroup.hpp"
#include "support/LogRecorder.hpp"
#include "support/UIScene.hpp"
#include <gtest/gtest.h>

using namespace engine;

namespace {

// Like a text, it needs more lines when it is narrower.
class Paragraph : public UIComponent, public LayoutPart {
public:
    float letters = 10;
    WantedSize Wanted(Axis axis) const override {
        if (axis == Axis::Horizontal) return {-1, letters * 10, -1};
        return {-1, std::ceil(letters * 10 / std::max(Area().Size().x, 1.0f)) * 20, -1};
    }
    BOOST_DESCRIBE_CLASS(Paragraph, (UIComponent), (letters), (), ())
};

class BrokenPart : public UIComponent, public LayoutPart {
public:
    WantedSize Wanted(Axis) const override { throw Error("a part is broken"); }
    BOOST_DESCRIBE_CLASS(BrokenPart, (UIComponent), (), (), ())
};

// Where a child is: left, top, width and height within its parent.
Rect PlaceOf(Ref<SceneObject> node) {
    Rect own = node->transform.Rect().Rectangle(), outer = node->Parent()->transform.Rect().Rectangle();
    Vec2 corner = node->transform.LocalPosition().XY() + Vec2(own.x, own.Max().y);
    return {corner.x - outer.x, outer.Max().y - corner.y, own.width, own.height};
}

class SizeAtCreation : public UIComponent {
public:
    Vec2 size;
    void OnCreated() override { size = Area().Size(); }
    BOOST_DESCRIBE_CLASS(SizeAtCreation, (UIComponent), (), (), ())
};

class CountsSizes : public UIComponent {
public:
    int changes = 0;
    void OnRectChanged() override { ++changes; }
    BOOST_DESCRIBE_CLASS(CountsSizes, (UIComponent), (), (), ())
};

struct Layout : testing::Test, UIScene {};

}

TEST_F(Layout, ARectangleHasItsSizeInTheCreatedHook) {
    Ref<SceneObject> source = NewTemplate("page");
    source->transform.MakeRect().Stretch({10, 20}, {10, 20});
    source->Add<SizeAtCreation>();
    EXPECT_EQ(Instantiate(source, root)->Get<SizeAtCreation>()->size, Vec2(1060, 1880));
}

TEST_F(Layout, APartThatFailsSpoilsNoOtherList) {
    LogRecorder log;
    std::vector<Ref<SceneObject>> lists;
    for (const char* name : {"broken", "whole"}) {
        lists.push_back(Box(name, root, {0, 0, 200, 50}));
        lists.back()->Add<VerticalGroup>();
        lists.back()->Add<ContentFitter>();
    }
    Box("part", lists[0], {0, 0, 100, 70})->Add<BrokenPart>();
    Box("part", lists[1], {0, 0, 100, 70});
    RunFrame(0.02);
    EXPECT_EQ(lists[1]->transform.Rect().Size().y, 70);
    EXPECT_TRUE(log.Has("a part is broken"));
}

TEST_F(Layout, AGroupAndATextHaveTheirHeightsByTheEndOfTheFrame) {
    Ref<SceneObject> list = Box("list", root, {0, 0, 200, 50});
    list->Add<VerticalGroup>()->padding = {10, 5, 10, 5};
    list->Get<VerticalGroup>()->spacing = 4;
    list->Add<ContentFitter>();
    Ref<SceneObject> first = Box("first", list, {0, 0, 1, 1}), icon = Box("icon", list, {0, 0, 30, 40});
    first->Add<Paragraph>()->letters = 50; // 500 wide: three lines of 180
    RunFrame(0.02);
    EXPECT_EQ(PlaceOf(first), Rect(10, 5, 180, 60));
    EXPECT_EQ(PlaceOf(icon), Rect(10, 69, 30, 40));
    EXPECT_EQ(list->transform.Rect().Size(), Vec2(200, 114));

    // Anything that changes the group's contents has its effect in the same frame.
    first->SetActive(false);
    RunFrame(0.02);
    EXPECT_EQ(list->transform.Rect().Size(), Vec2(200, 50));
    first->SetActive(true);
    list->transform.Rect().SetWidth(120);
    RunFrame(0.02);
    EXPECT_EQ(PlaceOf(first), Rect(10, 5, 100, 100));
    icon->SetAsFirstSibling();
    RunFrame(0.02);
    EXPECT_EQ(PlaceOf(first).y, 49);

    // Update a single subtree at once.
    first->Get<Paragraph>()->letters = 5;
    RebuildLayout(list);
    EXPECT_EQ(PlaceOf(first), Rect(10, 49, 50, 20));
    EXPECT_EQ(list->transform.Rect().Size().y, 74);
}

TEST_F(Layout, ALineSharesTheRoomByTheChildrensWishes) {
    Ref<SceneObject> line = Box("line", root, {0, 0, 400, 100});
    Ref<HorizontalGroup> group = line->Add<HorizontalGroup>();
    std::vector<Ref<SceneObject>> children;
    for (int i = 0; i < 3; ++i) children.push_back(Box("child", line, {0, 0, 100, 50}));
    struct Case {
        const char* what;
        ChildSize width;
        Vec2 align;
        float spacing, preferred, flexible, min;
        Rect first, last;
    };
    for (const Case& each : std::vector<Case>{
             {"from the left", ChildSize::Wanted, {0, 1}, 0, -1, -1, -1, {0, 0, 100, 50}, {200, 0, 100, 50}},
             {"to the lower right", ChildSize::Wanted, {1, 0}, 10, -1, -1, -1, {80, 50, 100, 50}, {300, 50, 100, 50}},
             {"filling", ChildSize::Fill, {0.5f, 0.5f}, 20, -1, -1, -1, {0, 25, 120, 50}, {280, 25, 120, 50}},
             {"one takes the rest", ChildSize::Wanted, {0, 1}, 0, 50, 1, -1, {0, 0, 200, 50}, {300, 0, 100, 50}},
             {"too little room", ChildSize::Wanted, {0, 1}, 0, 400, -1, 100, {0, 0, 200, 50}, {300, 0, 100, 50}},
         }) {
        SCOPED_TRACE(each.what);
        group->width = each.width;
        group->align = each.align;
        group->spacing = each.spacing;
        group->Changed();
        for (Ref<SceneObject> child : children) child->transform.Rect().SetSize({100, 50});
        Ref<LayoutElement> element = children[0]->GetOrAdd<LayoutElement>();
        element->width = each.preferred;
        element->flexibleWidth = each.flexible;
        element->minWidth = each.min;
        RunFrame(0.02);
        EXPECT_EQ(PlaceOf(children[0]), each.first);
        EXPECT_EQ(PlaceOf(children[2]), each.last);
    }
}

TEST_F(Layout, AGridFillsItsRows) {
    Ref<SceneObject> grid = Box("grid", root, {0, 0, 340, 10});
    Ref<GridGroup> group = grid->Add<GridGroup>();
    group->cellSize = {100, 50};
    group->spacing = {20, 10};
    grid->Add<ContentFitter>();
    std::vector<Ref<SceneObject>> cells;
    for (int i = 0; i < 5; ++i) cells.push_back(Box("cell", grid, {0, 0, 1, 1}));
    RunFrame(0.02);
    EXPECT_EQ(PlaceOf(cells[2]), Rect(240, 0, 100, 50));
    EXPECT_EQ(PlaceOf(cells[4]), Rect(120, 60, 100, 50));
    EXPECT_EQ(grid->transform.Rect().Size().y, 110);
    group->columns = 2;
    group->align = {0.5f, 1};
    group->Changed();
    RunFrame(0.02);
    EXPECT_EQ(PlaceOf(cells[4]), Rect(60, 120, 100, 50));
}

TEST_F(Layout, AnAspectIsKeptWhileTheScreenChanges) {
    struct Case {
        AspectMode mode;
        Vec2 size, afterwards;
    };
    for (const Case& each : std::vector<Case>{{AspectMode::WidthControlsHeight, {100, 50}, {100, 50}},
                                              {AspectMode::HeightControlsWidth, {80, 40}, {80, 40}},
                                              {AspectMode::FitInParent, {1080, 540}, {2000, 1000}},
                                              {AspectMode::CoverParent, {3840, 1920}, {2160, 1080}}}) {
        TheScreen().Open(engine::Surface::None, 1080, 1920);
        Ref<SceneObject> node = Box("node", root, {0, 0, 100, 40});
        Ref<AspectFitter> fitter = node->Add<AspectFitter>();
        fitter->mode = each.mode;
        fitter->aspectRatio = 2;
        RunFrame(0.02);
        EXPECT_EQ(node->transform.Rect().Size(), each.size);
        TheScreen().Open(engine::Surface::None, 2000, 1080);
        RunFrame(0.02);
        EXPECT_EQ(node->transform.Rect().Size(), each.afterwards);
    }
}

TEST_F(Layout, AComponentHearsOnceOfEachNewSizeAndPivot) {
    Ref<SceneObject> node = Box("node", root, {0, 0, 100, 40});
    Ref<CountsSizes> counts = node->Add<CountsSizes>();
    RunFrame(0.02);
    RunFrame(0.02);
    EXPECT_EQ(counts->changes, 1);
    node->transform.Rect().SetAnchoredPosition({5, 5});
    RunFrame(0.02);
    EXPECT_EQ(counts->changes, 1);
    node->transform.Rect().SetWidth(120);
    RunFrame(0.02);
    EXPECT_EQ(counts->changes, 2);
    node->transform.Rect().SetPivot({0.5f, 0});
    RunFrame(0.02);
    EXPECT_EQ(counts->changes, 3);
}
