#include "framework/ui/TemplatePool.hpp"
#include "framework/ui/UIExtension.hpp"
#include "framework/ui/list/DynamicListProviderSelection.hpp"
#include "support/FrameworkTest.hpp"
#include "support/LogRecorder.hpp"
#include "support/UIScene.hpp"
#include <gmock/gmock.h>

using namespace GameFramework;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using Provider = DynamicListProvider<std::string>;

class Row : public DynamicBaseItem, public IDynamicHidden {
public:
    static inline int made = 0, rendered = 0, hidden = 0;
    int taps = 0;
    std::string text;

    void OnCreate(IDynamicListProvider& provider) override {
        rows_ = static_cast<Provider*>(&provider);
        ++made;
    }
    void OnRenderer(int index) override {
        text = rows_->GetData(index);
        ++rendered;
    }
    void OnHidden() override { ++hidden; }
    void InitializeComponent() override {
        AddClick(Ref<Button>(sceneObject->Get<Button>()), [this] { ++taps; });
    }

private:
    Ref<Provider> rows_;
};

// A view of 400 x 300 with cells of 100 x 50.
struct DynamicListTest : FrameworkTest, UIScene {
    Ref<SceneObject> view = Box("view", root, {0, 0, 400, 300}), content = Box("content", view, {});
    Ref<SceneObject> cell = NewTemplate("cell");
    Ref<DynamicList> list;
    Provider rows;

    DynamicListTest() {
        TemplatePool::I().OnInit();
        Row::made = Row::rendered = Row::hidden = 0;
        cell->transform.MakeRect().SetSize({100, 50});
        cell->Add<Button>();
        content->SetActive(false);
        list = content->Add<DynamicList>();
        view->Add<ScrollView>()->content = content;
        list->cellTemplate = cell;
    }
    ~DynamicListTest() override { TemplatePool::I().OnDispose(); }

    void Open(int count, bool horizontal = false) {
        RectTransform& area = content->transform.Rect();
        area.SetAnchors({0, 1}, {0, 1});
        area.SetPivot({0, 1});
        area.SetSizeDelta({400, 300});
        area.SetAnchoredPosition({});
        if (horizontal) list->m_direction = DynamicList::Direction::Horizontal;
        content->SetActive(true);
        list->InitRendererList<Row>(rows);
        for (int i = 0; i < count; ++i) rows.datas.push_back("row " + std::to_string(i));
        rows.UpdateList();
        RunFrame(0.02);
    }
    Vec2 Position() const { return content->transform.Rect().AnchoredPosition(); }
    std::string Shown() const {
        std::string all;
        for (const Ref<BaseItem>& item : list->GetVisibleItems()) all += item.As<Row>()->text + ";";
        return all;
    }
    // Where an entry is in the view: from the view's upper left corner to its own.
    Vec2 PlaceOf(int index) const {
        const Transform& node = list->GetItem(index)->sceneObject->transform;
        const Rect area = node.Rect().Rectangle();
        return view->transform.ToLocal(node.ToWorld({area.x, area.y + area.height})).XY() - Vec2(0, 300);
    }
};

}

TEST_F(DynamicListTest, ShowsTenThousandRowsWithAHandfulOfCells) {
    Open(10'000);
    EXPECT_EQ(Row::made, 8);
    EXPECT_EQ(content->transform.Rect().Size(), Vec2(400, 500'000));
    EXPECT_EQ(list->MaxIdx, 5);
    EXPECT_EQ(Shown(), "row 0;row 1;row 2;row 3;row 4;row 5;");

    // One line further on, only the row that comes into view is filled.
    Row::rendered = Row::hidden = 0;
    list->mScrollRect->SetVelocity({0, 2000});
    RunFrame(0.02);
    RunFrame(0.02);
    EXPECT_EQ(list->MaxIdx, 7);
    EXPECT_EQ(Row::rendered, 2);
    EXPECT_EQ(Row::hidden, 1);

    for (int row : {9'999, 5'000, 0}) {
        rows.CenteredWithIndex(row);
        RunFrame(0.02);
        ASSERT_TRUE(list->GetItem(row));
        EXPECT_EQ(static_cast<Row&>(list->GetItem(row)->baseItem()).text, "row " + std::to_string(row));
    }
    EXPECT_EQ(Row::made, 8);
    EXPECT_EQ(content->ChildCount(), 8u);
    EXPECT_FALSE(list->GetItem(5'000));
}

TEST_F(DynamicListTest, LaysCellsOutInLinesWithGaps) {
    list->RowOrColumnCount = 3;
    list->SpacingSize = {10, 10};
    Open(10);
    EXPECT_EQ(Row::made, 21);
    EXPECT_EQ(content->transform.Rect().Size(), Vec2(400, 240));
    EXPECT_FALSE(list->mScrollRect->vertical);
    EXPECT_EQ(PlaceOf(4), Vec2(110, -60));

    list->SetSpaceList({20, 5});
    list->keepScroll = true;
    rows.UpdateList();
    RunFrame(0.02);
    EXPECT_TRUE(list->mScrollRect->vertical);
    EXPECT_EQ(content->transform.Rect().Size(), Vec2(400, 265));
    EXPECT_EQ(PlaceOf(0), Vec2(0, -20));
    EXPECT_EQ(PlaceOf(4), Vec2(110, -85));
    EXPECT_EQ(PlaceOf(9), Vec2(0, -205));
}

TEST_F(DynamicListTest, RunsToTheRightAsWell) {
    list->RowOrColumnCount = 2;
    Open(40, true);
    EXPECT_EQ(content->transform.Rect().Size(), Vec2(2000, 300));
    EXPECT_EQ(list->MaxIdx, 7);
    EXPECT_EQ(PlaceOf(3), Vec2(100, -50));
    list->CenteredWithIndex(9);
    EXPECT_EQ(Position(), Vec2(-250, 0));
    RunFrame(0.02);
    EXPECT_EQ(PlaceOf(9), Vec2(150, -50));
    list->CenteredWithIndex(39);
    EXPECT_EQ(Position(), Vec2(-1600, 0));
}

TEST_F(DynamicListTest, FollowsItsData) {
    Open(0);
    EXPECT_EQ(list->MaxIdx, -1);
    rows.datas = {"a", "b"};
    rows.UpdateList();
    RunFrame(0.02);
    EXPECT_EQ(Shown(), "a;b;");
    rows.datas[1] = "B";
    rows.UpdateItemData(1);
    rows.UpdateItemData(7);
    EXPECT_EQ(Shown(), "a;B;");
    EXPECT_EQ(Row::hidden, 1);
    rows.datas.clear();
    rows.UpdateList();
    RunFrame(0.02);
    EXPECT_EQ(Shown(), "");
    EXPECT_EQ(list->MaxIdx, -1);
    for (SceneObject* each : content->Children()) EXPECT_FALSE(each->ActiveSelf());
}

TEST_F(DynamicListTest, CentresEntries) {
    Open(100);
    LogRecorder log;
    list->CenteredWithIndex(0);
    EXPECT_EQ(Position().y, 0);
    list->CenteredWithIndex(20);
    EXPECT_EQ(Position().y, 875);
    list->CenteredWithIndex(105);
    EXPECT_EQ(Position().y, 4700);
    EXPECT_TRUE(log.Has("Locate Index Error 105"));

    struct Case {
        int first, second;
        float offset;
    };
    for (const Case& each : {Case{20, 30, 1125}, Case{1, 9, 0}, Case{98, 99, 4700}}) {
        list->CenteredWithTwoIndex(each.first, each.second);
        EXPECT_EQ(Position().y, each.offset) << each.first;
    }
    EXPECT_THROW(list->CenteredWithTwoIndex(3, 100), Error);
    EXPECT_EQ(Position().y, 4700);

    // A second move replaces the first, which would end elsewhere.
    list->CenteredWithIndex(0, 0.1f);
    for (int i = 0; i < 3; ++i) RunFrame(0.02);
    EXPECT_LT(Position().y, 4700);
    list->CenteredWithIndex(50, 0.5f);
    for (int i = 0; i < 10; ++i) RunFrame(0.02);
    EXPECT_GT(Position().y, 100);
    for (int i = 0; i < 20; ++i) RunFrame(0.02);
    EXPECT_EQ(Position().y, 2375);
    list->CenteredWithIndex(0, 0.1f);
    list->CenteredWithIndex(20);
    for (int i = 0; i < 10; ++i) RunFrame(0.02);
    EXPECT_EQ(Position().y, 875);
}

TEST_F(DynamicListTest, GivesItsCellsBack) {
    Open(5);
    Ref<SceneObject> first = list->GetItem(0)->sceneObject;
    list->Dispose();
    EXPECT_EQ(Row::hidden, 5);
    EXPECT_EQ(content->ChildCount(), 0u);
    EXPECT_EQ(first->Parent()->Name(), "Pool");
    // The next list reuses them, without the last cells' handlers.
    Open(0);
    EXPECT_EQ(Row::made, 16);
    EXPECT_TRUE(first->IsBelow(*content));
    EXPECT_EQ(first->Get<Button>()->clicked.Size(), 1u);
}

TEST_F(DynamicListTest, WaitsOnATabThatIsOffAndGrowsWithItsView) {
    view->SetActive(false);
    Open(40);
    EXPECT_EQ(content->ChildCount(), 0u);
    view->SetActive(true);
    RunFrame(0.02);
    EXPECT_EQ(list->MaxIdx, 5);
    view->transform.Rect().SetSizeDelta({400, 600});
    RunFrame(0.02);
    EXPECT_EQ(list->MaxIdx, 11);
    EXPECT_EQ(Row::made, 14);
}

TEST_F(DynamicListTest, EndsWithTheObjectAroundIt) {
    struct Page : BaseItem {};
    Own<Page> page = Make<Page>();
    page->InstantiateNoNewItem(view);
    Open(5);
    Ref<SceneObject> first = list->GetItem(0)->sceneObject;
    page->Dispose();
    EXPECT_EQ(Row::hidden, 5);
    RunFrame(0.02);
    EXPECT_EQ(first->Parent()->Name(), "Pool");
}

struct Page : ISelectData {
    int code = 0; // entries with the same code are selected together
    std::size_t GetHashCode() const { return static_cast<std::size_t>(code); }
};
using Pages = DynamicListProviderSelection<Page>;

class PageItem : public DynamicBaseItem, public IDynamicRenderSelect {
public:
    bool lit = false;
    void OnCreate(IDynamicListProvider&) override {}
    void OnRenderer(int) override { lit = false; }
    void OnSelect() override { lit = true; }
    void OnDeSelect() override { lit = false; }
};

TEST_F(DynamicListTest, TheSelectionStaysWhileTheListIsScrolled) {
    Pages pages;
    content->SetActive(true);
    list->InitRendererList<PageItem>(pages);
    for (int code = 0; code < 40; ++code) pages.datas.push_back({{}, code == 39 ? 2 : code});
    pages.UpdateList();
    RunFrame(0.02);
    auto selected = [&] {
        std::string all;
        for (const Page& page : pages.datas)
            all += page.Selected ? std::to_string(&page - pages.datas.data()) + " " : "";
        return all;
    };
    auto isLit = [&](int index) {
        return list->GetItem(index)->baseItem().sceneObject &&
               static_cast<PageItem&>(list->GetItem(index)->baseItem()).lit;
    };

    pages.SetSelect(2);
    EXPECT_EQ(selected(), "2 ");
    EXPECT_TRUE(isLit(2));
    pages.SetSelect(-1);
    EXPECT_EQ(selected(), "2 ");
    pages.SetSelect(30, true);
    RunFrame(0.02);
    EXPECT_EQ(selected(), "30 ");
    EXPECT_TRUE(isLit(30)) << "it came into view selected";
    pages.SetSelect(39);
    pages.SetSelect(2);
    EXPECT_EQ(selected(), "2 39 ");
    pages.KillSelect();
    EXPECT_EQ(selected(), "");
}
