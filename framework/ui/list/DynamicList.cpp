#include "framework/ui/list/DynamicList.hpp"
#include "engine/base/Log.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/CLog.hpp"
#include "framework/ui/TemplatePool.hpp"
#include <numeric>
#include <ranges>

namespace GameFramework {
namespace {

constexpr int SpareLines = 2;

}

// ---- Calls that the provider passes on

void IDynamicListProvider::UpdateList() { _dynamicList->UpdateList(); }
void IDynamicListProvider::RefreshSoft() { _dynamicList->RefreshSoft(); }
void IDynamicListProvider::UpdateItemData(int index) { _dynamicList->UpdateItemData(index); }
void IDynamicListProvider::CenteredWithIndex(int index, float duration) {
    _dynamicList->CenteredWithIndex(index, duration);
}
void IDynamicListProvider::Centered2Top(float duration) { _dynamicList->Centered2Top(duration); }
void IDynamicListProvider::Centered2Bottom(float duration) {
    if (GetListCount() > 0) _dynamicList->Centered2Bottom(duration);
}
std::vector<Ref<BaseItem>> IDynamicListProvider::GetVisibleItems() const { return _dynamicList->GetVisibleItems(); }

// ---- Lifetime

void DynamicList::FindScrollView() {
    if (listens_) return;
    if (!cellTemplate) {
        CLog::Error(Node().Path() + ": the cellTemplate of the DynamicList is empty");
    } else {
        // Hides the cell that is only there for editing the template.
        for (SceneObject* child : Node().Children())
            if (child->Name() == cellTemplate->Name()) child->SetActive(false);
    }
    if (!mScrollRect) mScrollRect = Node().GetUpwards<ScrollView>();
    if (!mScrollRect) return CLog::Error(Node().Path() + ": the DynamicList stands in no scroll view");
    mScrollRect->changed.Add(this, &DynamicList::OnScrolled);
    listens_ = true;
}

void DynamicList::Init(IDynamicListProvider& provider, Own<DynamicBaseItem> (*makeItem)()) {
    provider_ = &provider;
    provider._dynamicList = this;
    for (const Own<DynamicRenderItem>& item : items_)
        if (item->cell) item->OnHidden();
    if (isInit_) return;

    FindScrollView();
    makeItem_ = makeItem;
    cellSize_ = cellTemplate->transform.Rect().Size();
    TemplatePool::I().CreatePool(cellTemplate, 0);
    LayOut(0);
    MakeItems();
    isInit_ = true;
}

// Creates as many as the view needs now. The view may get its size from a layout later.
void DynamicList::MakeItems() {
    const int lines = LineStep() > 0 ? static_cast<int>(std::ceil(Length(viewSize_) / LineStep())) : 0;
    const auto wanted = static_cast<std::size_t>(PerLine() * (lines + SpareLines));
    while (items_.size() < wanted) {
        Own<DynamicBaseItem> cell = makeItem_();
        cell->OnCreate(*provider_);
        items_.push_back(provider_->CreateRenderItem());
        items_.back()->dynamicListProvider = provider_;
        items_.back()->SetBaseItem(cell);
    }
}

void DynamicList::Dispose() {
    for (const Own<DynamicRenderItem>& item : items_ | std::views::reverse) {
        // The nodes may be gone before the list.
        if (item->cell && item->sceneObject) item->OnHidden();
        item->baseItem().Dispose();
        item->baseItem().LeaveNode();
        item->handlers.Restore();
        if (Recycle && item->sceneObject) TemplatePool::I().Recycle(item->sceneObject);
    }
    items_.clear();
    isInit_ = false;
}

// ---- Data

void DynamicList::UpdateList() {
    LayOut(Count());
    for (const Own<DynamicRenderItem>& item : items_) item->cell.reset();
}

void DynamicList::ForceRefreshDataProvider() {
    if (Count() == 0) return;
    for (const Own<DynamicRenderItem>& item : items_)
        if (item->cell) item->OnHidden();
    UpdateList();
}

void DynamicList::RefreshSoft() {
    for (const Own<DynamicRenderItem>& item : items_) item->Render();
}

void DynamicList::UpdateItemData(int index) {
    Ref<DynamicRenderItem> item = Count() > 0 ? GetItem(index) : nullptr;
    if (!item) return;
    item->OnHidden();
    item->Render();
}

Ref<DynamicRenderItem> DynamicList::GetItem(int index) const {
    for (const Own<DynamicRenderItem>& item : items_)
        if (item->cell && item->cell->Index == index) return item;
    return nullptr;
}

std::vector<Ref<BaseItem>> DynamicList::GetVisibleItems() const {
    std::vector<Ref<BaseItem>> items;
    for (const Own<DynamicRenderItem>& item : items_)
        if (item->cell) items.push_back(&item->baseItem());
    return items;
}

// ---- Layout. Lines run along the list; positions count from the upper left corner of the content.

float DynamicList::LineStart(int line) const {
    const auto gaps = std::min(static_cast<std::size_t>(line + 1), SpaceList.size());
    return LineStep() * static_cast<float>(line) +
           std::accumulate(SpaceList.begin(), SpaceList.begin() + static_cast<std::ptrdiff_t>(gaps), 0.0f);
}

// The cells of a horizontal list are placed by their right edges.
DynamicRect DynamicList::CellAt(int index) const {
    const float start = LineStart(index / PerLine());
    const auto place = static_cast<float>(index % PerLine());
    const auto [width, height] = cellSize_;
    return Vertical() ? DynamicRect((width + SpacingSize.x) * place, -start - height, width, height, index)
                      : DynamicRect(width + start, (height + SpacingSize.y) * place, width, height, index);
}

void DynamicList::LayOut(int count) {
    count_ = count;
    viewSize_ = ViewSize();
    const float length = LineStart((count + PerLine() - 1) / PerLine());
    if (Vertical())
        Area().SetHeight(length);
    else
        Area().SetWidth(length);
    const bool scrolls = keepScroll || Length(viewSize_) < length;
    mScrollRect->vertical = Vertical() && scrolls;
    mScrollRect->horizontal = !Vertical() && scrolls;
    dirty_ = true;
}

void DynamicList::GiveNodes(int count) {
    for (const Own<DynamicRenderItem>& item : items_ | std::views::take(count)) {
        if (item->sceneObject) continue;
        item->sceneObject = TemplatePool::I().Spawn(cellTemplate, &Node());
        RectTransform& area = item->sceneObject->transform.Rect();
        area.SetAnchors({0, 1}, {0, 1});
        area.SetPivot(Vertical() ? Vec2(0, 0) : Vec2(1, 1));
        item->handlers = ControlHandlers(*item->sceneObject);
        item->baseItem().InstantiateNoNewItem(item->sceneObject);
        item->sceneObject->SetActive(false);
    }
}

// ---- Scrolling

void DynamicList::OnUpdate() {
    if (!isInit_) return;
    if (ViewSize() != viewSize_) LayOut(count_);
    if (std::exchange(dirty_, false)) Refresh();
}

void DynamicList::FindVisible() {
    visible_.clear();
    const Vec2 position = Area().AnchoredPosition();
    const Rect window = Vertical() ? Rect{0, -viewSize_.y - position.y, viewSize_.x, viewSize_.y}
                                   : Rect{cellSize_.x - position.x, 0, viewSize_.x, viewSize_.y};
    const float from = Vertical() ? position.y : -position.x;
    const float cell = Length(cellSize_);
    auto lines = std::views::iota(0, (count_ + PerLine() - 1) / PerLine());
    auto first = std::ranges::partition_point(lines, [&](int line) { return LineStart(line) + cell <= from; });
    for (int index = static_cast<int>(first - lines.begin()) * PerLine(); index < count_; ++index) {
        if (LineStart(index / PerLine()) >= from + Length(viewSize_)) break;
        if (DynamicRect place = CellAt(index); place.Overlaps(window)) visible_.push_back(place);
    }
}

void DynamicList::Refresh() {
    if (!provider_) return;
    MakeItems();
    GiveNodes(count_);
    FindVisible();
    MaxIdx = visible_.empty() ? -1 : visible_.back().Index;
    auto isVisible = [this](int index) { return std::ranges::binary_search(visible_, index, {}, &DynamicRect::Index); };
    for (const Own<DynamicRenderItem>& item : items_) {
        if (!item->cell || isVisible(item->cell->Index)) continue;
        item->OnHidden();
        item->cell.reset();
    }

    auto free = items_.begin();
    for (const DynamicRect& place : visible_) {
        if (GetItem(place.Index)) continue;
        free = std::find_if(free, items_.end(), [](const Own<DynamicRenderItem>& item) { return !item->cell; });
        if (free == items_.end()) {
            CLog::Error("Error");
            break;
        }
        DynamicRenderItem& item = **free;
        item.cell = place;
        item.sceneObject->transform.Rect().SetAnchoredPosition({place.x, Vertical() ? place.y : -place.y});
        item.sceneObject->SetActive(true);
        if (place.Index >= Count()) continue;
        item.Render();
        OnNewItemRender();
    }
    // Last, so that a cell that moves on to another entry stays active.
    for (const Own<DynamicRenderItem>& item : items_)
        if (item->sceneObject && !item->cell) item->sceneObject->SetActive(false);
}

// ---- Centring

float DynamicList::CenterOf(int index) const {
    return LineStep() * (static_cast<float>(index / PerLine()) + 0.5f) - Length(viewSize_) / 2;
}

void DynamicList::CenteredWithIndex(int index, float duration) {
    const int last = Count() - 1;
    if (index < 0 || index > last) LogWarning("Locate Index Error " + std::to_string(index));
    index = std::max(0, std::min(index, last));
    const int line = index / PerLine();
    const float gaps = LineStart(line) - LineStep() * static_cast<float>(line);
    const float end = std::max(0.0f, Length(Area().Size()) - Length(viewSize_));
    ScrollTo(std::clamp(CenterOf(index) + gaps, 0.0f, end), duration);
}

void DynamicList::CenteredWithTwoIndex(int first, int second, float duration) {
    for (int index : {first, second})
        if (index < 0 || index >= Count()) throw Error("Locate Index Error " + std::to_string(index));
    const float half = std::ceil(Length(viewSize_) / LineStep()) / 2;
    const auto a = static_cast<float>(first), b = static_cast<float>(second), all = static_cast<float>(Count());
    float offset = (CenterOf(first) + CenterOf(second)) / 2;
    if (half > a && half < b)
        offset = 0;
    else if (a > all - half && b > all - half)
        offset = Length(Area().Size()) - Length(viewSize_);
    ScrollTo(offset, duration);
}

void DynamicList::ScrollTo(float offset, float duration) {
    StopRoutine(std::exchange(gliding_, nullptr));
    const Vec2 now = Area().AnchoredPosition(), target = Vertical() ? Vec2(now.x, offset) : Vec2(-offset, now.y);
    dirty_ = true;
    if (duration > 0) {
        gliding_ = StartRoutine(Glide(target, duration));
        return;
    }
    Area().SetAnchoredPosition(target);
    mScrollRect->Stop();
}

Routine DynamicList::Glide(Vec2 target, float duration) {
    const Vec2 start = Area().AnchoredPosition();
    for (float elapsed = 0; elapsed < duration;) {
        co_await EndOfFrame();
        elapsed += Time().DeltaTime();
        Area().SetAnchoredPosition(Lerp(start, target, elapsed / duration));
        dirty_ = true;
    }
}

}
