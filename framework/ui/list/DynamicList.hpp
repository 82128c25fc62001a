#pragma once
#include "engine/ui/ScrollView.hpp"
#include "framework/ui/list/DynamicListProvider.hpp"

namespace GameFramework {

// On the content of a scroll view: shows any number of equal cells with no more nodes than fit into the view, and two
// lines to spare. A vertical list has lines from top to bottom, a horizontal one from left to right; its content hangs on
// the upper left corner of the view. On a tab that is off it takes its data too, and makes the cells when it is switched
// on.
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

    Ref<ScrollView> mScrollRect; // none: the nearest one upwards
    bool keepScroll = false;     // can be pulled also when everything fits into the view
    bool Recycle = true;         // Dispose gives the cells to the TemplatePool, for the next list
    Direction m_direction = Direction::Vertical;
    Ref<SceneObject> cellTemplate;
    Vec2 SpacingSize;
    int RowOrColumnCount = 1; // cells of a line; less than one counts as one
    // Additional gaps before the first lines; later ones are moved by all of them.
    std::vector<float> SpaceList;

    // The last entry that can be seen, or -1.
    int MaxIdx = -1;
    // After a cell came into view and was filled.
    Action OnNewItemRender;

    // The cells come with the first UpdateList. Later calls only take another provider to count the entries of: the cells
    // keep theirs.
    template<class TItem>
    void InitRendererList(IDynamicListProvider& provider) {
        Init(provider, [] { return Own<DynamicBaseItem>(Make<TItem>()); });
    }
    // The data have changed: the list's next update lays all cells out and fills them again.
    void UpdateList();
    // The same, and the cells are told that they stop showing theirs.
    void ForceRefreshDataProvider();
    // Fills the cells again that are there, or one of them.
    void RefreshSoft();
    void UpdateItemData(int index);

    // None while the entry is out of view.
    Ref<DynamicRenderItem> GetItem(int index) const;
    std::vector<Ref<BaseItem>> GetVisibleItems() const;

    // Brings the line of an entry to the middle, or as near as the ends allow; at once without duration.
    void CenteredWithIndex(int index, float duration = 0);
    void Centered2Top(float duration = 0) { CenteredWithIndex(0, duration); }
    void Centered2Bottom(float duration = 0) { CenteredWithIndex(Count() - 1, duration); }
    // The middle between two entries. Raises Error for one that is not there.
    void CenteredWithTwoIndex(int first, int second, float duration = 0);

    void SetSpaceList(std::vector<float> gaps) { SpaceList = std::move(gaps); }
    int GetSpaceListLength() const { return static_cast<int>(SpaceList.size()); }

    // Ends the cells. The screen that the list belongs to does so when it closes.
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
    int count_ = 0; // of the entries that are laid out
    std::vector<DynamicRect> visible_;
    bool isInit_ = false, listens_ = false, dirty_ = false;
    Ref<RunningRoutine> gliding_;

    BOOST_DESCRIBE_CLASS(DynamicList, (UIComponent),
                         (mScrollRect, keepScroll, Recycle, m_direction, cellTemplate, SpacingSize, RowOrColumnCount,
                          SpaceList),
                         (), ())
};

}
