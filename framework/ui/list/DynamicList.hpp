#pragma once
#include "engine/ui/ScrollView.hpp"
#include "framework/ui/list/DynamicListProvider.hpp"

namespace GameFramework {

// Goes on the content of a scroll view. Shows any number of equal cells with only as many nodes as fit into the view,
// plus two lines. The lines of a vertical list run from top to bottom, those of a horizontal one from left to right;
// the content is anchored to the view's upper left corner. On an inactive tab the list accepts data, too, and creates
// the cells when the tab becomes active.
//
// In the template, with RankItem as the template of the cells:
//     cells fill cell=RankItem
//       /view/content list
//
//     using RankProvider = DynamicListProvider<Rank>;
//     class RankItem : public DynamicBaseItem {
//     public:
//         void OnCreate(IDynamicListProvider& provider) override { ranks_ = static_cast<RankProvider*>(&provider); }
//         void OnRenderer(int index) override { name_->SetText(ranks_->GetData(index).name); }
//         ...
//     };
//     Get<DynamicList>("list")->InitRendererList<RankItem>(ranks_);    // RankProvider ranks_;
//     ranks_.datas = ranks;
//     ranks_.UpdateList();                                             // after each change of the data
class DynamicList : public UIComponent {
public:
    enum class Direction { Vertical, Horizontal };
    BOOST_DESCRIBE_NESTED_ENUM(Direction, Vertical, Horizontal)

    Ref<ScrollView> mScrollRect; // null: the nearest one upwards
    bool keepScroll = false;     // can be dragged even if everything fits into the view
    bool Recycle = true;         // Dispose returns the cells to the TemplatePool, for the next list
    Direction m_direction = Direction::Vertical;
    Ref<SceneObject> cellTemplate;
    Vec2 SpacingSize;
    int RowOrColumnCount = 1; // cells per line; less than one counts as one
    // Additional gaps before the first lines. All later lines are moved by their sum.
    std::vector<float> SpaceList;

    // The last visible entry, or -1.
    int MaxIdx = -1;
    // Called after a cell has come into view and been filled.
    Action OnNewItemRender;

    // The cells appear with the first UpdateList. Later calls only change the provider whose entries are counted: the
    // cells keep theirs.
    template<class TItem>
    void InitRendererList(IDynamicListProvider& provider) {
        Init(provider, [] { return Own<DynamicBaseItem>(Make<TItem>()); });
    }
    // Call this when the data has changed. The list's next update lays out all cells and fills them again.
    void UpdateList();
    // The same, and tells the cells that they stop showing their entries.
    void ForceRefreshDataProvider();
    // Refills the existing cells, or one of them.
    void RefreshSoft();
    void UpdateItemData(int index);

    // Null while the entry is out of view.
    Ref<DynamicRenderItem> GetItem(int index) const;
    std::vector<Ref<BaseItem>> GetVisibleItems() const;

    // Brings an entry's line to the middle, or as near as the ends allow. Without a duration, this happens at once.
    void CenteredWithIndex(int index, float duration = 0);
    void Centered2Top(float duration = 0) { CenteredWithIndex(0, duration); }
    void Centered2Bottom(float duration = 0) { CenteredWithIndex(Count() - 1, duration); }
    // Goes to the middle between two entries. Throws Error if one of them doesn't exist.
    void CenteredWithTwoIndex(int first, int second, float duration = 0);

    void SetSpaceList(std::vector<float> gaps) { SpaceList = std::move(gaps); }
    int GetSpaceListLength() const { return static_cast<int>(SpaceList.size()); }

    // Ends the cells. The list's screen does this when it closes.
    void Dispose();

    void OnCreated() override { FindScrollView(); }
    void OnUpdate() override;
    void OnDestroyed() override { Dispose(); }

private:
    void Init(IDynamicListProvider& provider, Own<DynamicBaseItem> (*makeItem)());
    void FindScrollView();
    void LayOut(int count);
    void MakeItems();
    void GiveNodes(int count);
    void Refresh();
    void FindVisible();
    void OnScrolled(Vec2) { dirty_ = true; }
    void ScrollTo(float offset, float duration);
    Routine Glide(Vec2 target, float duration);

    bool Vertical() const { return m_direction == Direction::Vertical; }
    float Length(Vec2 size) const { return Vertical() ? size.y : size.x; }
    int Count() const { return provider_ ? provider_->GetListCount() : 0; }
    int PerLine() const { return std::max(1, RowOrColumnCount); }
    Vec2 ViewSize() const { return Node().Parent()->transform.Rect().Size(); }
    float LineStep() const { return Length(cellSize_ + SpacingSize); }
    float LineStart(int line) const;
    float CenterOf(int index) const;
    DynamicRect CellAt(int index) const;

    Ref<IDynamicListProvider> provider_;
    Own<DynamicBaseItem> (*makeItem_)() = nullptr;
    std::vector<Own<DynamicRenderItem>> items_;
    Vec2 cellSize_, viewSize_;
    int count_ = 0; // the number of entries that are laid out
    std::vector<DynamicRect> visible_;
    bool isInit_ = false, listens_ = false, dirty_ = false;
    Ref<RunningRoutine> gliding_;

    BOOST_DESCRIBE_CLASS(DynamicList, (UIComponent),
                         (mScrollRect, keepScroll, Recycle, m_direction, cellTemplate, SpacingSize, RowOrColumnCount,
                          SpaceList),
                         (), ())
};

}
