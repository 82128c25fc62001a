#pragma once
#include "framework/ui/list/DynamicList.hpp"

namespace GameFramework {

// The data of a DynamicList in which one entry is selected. The entries carry the selection (ISelectData), so it
// survives scrolling; cells that implement IDynamicRenderSelect show it.
//
//     using PageProvider = DynamicListProviderSelection<TaskPage>;
//     pages_.SetSelect(2, true, 0.2f);                               // and bring it to the middle of the list
template<class D>
requires std::derived_from<D, ISelectData>
class DynamicListProviderSelection : public DynamicListProvider<D> {
public:
    // A negative index changes nothing.
    void SetSelect(int index, bool center = false, float duration = 0) {
        if (index < 0) return;
        Change(index, true);
        const std::size_t chosen = this->GetData(index).GetHashCode();
        for (int other = 0; other < this->GetListCount(); ++other)
            if (this->GetData(other).GetHashCode() != chosen) Change(other, false);
        if (center) this->CenteredWithIndex(index, duration);
    }
    void KillSelect() {
        for (int index = 0; index < this->GetListCount(); ++index) Change(index, false);
    }

    Own<DynamicRenderItem> CreateRenderItem() override {
        Own<DynamicRenderItemSeletion> cell = Make<DynamicRenderItemSeletion>();
        cell->dynamicListProviderSelection = this;
        return cell;
    }

private:
    class DynamicRenderItemSeletion : public DynamicRenderItem {
    public:
        Ref<DynamicListProviderSelection> dynamicListProviderSelection;

        void Show(bool selected) {
            auto* view = dynamic_cast<IDynamicRenderSelect*>(&this->baseItem());
            if (view) selected ? view->OnSelect() : view->OnDeSelect();
        }
        // Cells look unselected by default.
        void Render() override {
            DynamicRenderItem::Render();
            if (this->cell && dynamicListProviderSelection->GetData(this->cell->Index).Selected) Show(true);
        }
    };

    void Change(int index, bool selected) {
        D& entry = this->GetData(index);
        if (entry.Selected == selected) return;
        entry.Selected = selected;
        if (!this->_dynamicList) return;
        if (Ref<DynamicRenderItem> cell = this->_dynamicList->GetItem(index))
            static_cast<DynamicRenderItemSeletion&>(*cell).Show(selected);
    }
};

}
