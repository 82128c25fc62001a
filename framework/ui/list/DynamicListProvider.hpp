#pragma once
#include "framework/ui/list/DynamicRenderItem.hpp"
#include <algorithm>

namespace GameFramework {

class DynamicList;

// The data that a DynamicList shows. These calls are passed on to the list; DynamicList explains them.
class IDynamicListProvider : public Object {
public:
    Ref<DynamicList> _dynamicList; // set by the list

    virtual int GetListCount() const = 0;
    virtual Own<DynamicRenderItem> CreateRenderItem() { return Make<DynamicRenderItem>(); }

    void UpdateList();
    void RefreshSoft();
    void UpdateItemData(int index);
    void CenteredWithIndex(int index, float duration = 0);
    void Centered2Top(float duration = 0);
    void Centered2Bottom(float duration = 0);
    std::vector<Ref<BaseItem>> GetVisibleItems() const;
};

// A list of entries.
template<class T>
class DynamicListProvider : public IDynamicListProvider {
public:
    std::vector<T> datas;

    int GetListCount() const override { return static_cast<int>(datas.size()); }
    T& GetData(int index) { return datas.at(static_cast<std::size_t>(index)); }
    // -1 if it isn't there.
    int IndexOf(const T& item) const {
        auto found = std::ranges::find(datas, item);
        return found == datas.end() ? -1 : static_cast<int>(found - datas.begin());
    }
};

}
