#pragma once
#include "engine/ui/ScrollView.hpp"

namespace engine {

// Goes on a scroll view and shows any number of equal cells with only as many objects as fit into the view.
// Positions count from 1.
//
//     list->Init([this](Ref<SceneObject> cell, int position) { ShowRank(cell, position); });
//     list->ShowList(100);
class RecyclingList : public UIComponent {
public:
    // The template for the cells, below the content; it stays hidden itself.
    Ref<SceneObject> cell;
    int columns = 1;
    Vec2 spacing;
    // Before the first row and after the last one.
    float margin = 0;

    // `fill` is called whenever a cell is to show another position.
    void Init(Callback<void(Ref<SceneObject> cell, int position)> fill);
    // Also refills all visible cells.
    void ShowList(int count);
    // Scrolls the row of this cell, counted from 0, to the top at once.
    void MoveTo(int index);

    // 0 if there are no cells.
    int FirstVisible() const { return first_; }
    int LastVisible() const { return last_; }
    Ref<ScrollView> View() const { return Get<ScrollView>(); }

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnRectChanged() override { Refresh(); }

private:
    struct Slot {
        Ref<SceneObject> node;
        int position = 0;
        bool filled = false;
    };
    void OnScrolled(Vec2) { Refresh(); }
    void Refresh();
    float RowHeight() const;

    Callback<void(Ref<SceneObject>, int)> fill_;
    int count_ = 0, first_ = 0, last_ = 0;
    // A position always uses the same slot, so scrolling only fills the cells that come into view.
    std::vector<Slot> slots_;

    BOOST_DESCRIBE_CLASS(RecyclingList, (UIComponent), (cell, columns, spacing, margin), (), ())
};

}
