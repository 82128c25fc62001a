#include "engine/ui/RecyclingList.hpp"

namespace engine {

void RecyclingList::OnCreated() {
    if (cell) cell->SetActive(false);
}

void RecyclingList::OnEnabled() {
    if (Ref<ScrollView> view = View()) view->changed.Add(this, &RecyclingList::OnScrolled);
    Refresh();
}
void RecyclingList::OnDisabled() {
    if (Ref<ScrollView> view = View()) view->changed.Remove(this, &RecyclingList::OnScrolled);
}

void RecyclingList::Init(Callback<void(Ref<SceneObject>, int)> fill) { fill_ = std::move(fill); }

float RecyclingList::RowHeight() const { return cell->transform.Rect().Size().y + spacing.y; }

void RecyclingList::ShowList(int count) {
    Ref<ScrollView> view = View();
    if (!cell || !view || !view->content)
        throw Error("The list \"" + Node().Path() + "\" lacks its cell or its content");
    count_ = std::max(count, 0);
    int rows = (count_ + columns - 1) / std::max(columns, 1);
    view->content->transform.Rect().SetHeight(std::max(0.0f, static_cast<float>(rows) * RowHeight() - spacing.y) +
                                              2 * margin);
    for (Slot& slot : slots_) slot.filled = false;
    Refresh();
}

void RecyclingList::MoveTo(int index) {
    Ref<ScrollView> view = View();
    if (count_ == 0 || !view || !view->content) return;
    const Transform& content = view->content->transform;
    Ref<SceneObject> seen = view->viewport ? view->viewport : view->content->Parent();
    float hidden = content.Rect().Size().y - seen->transform.Rect().Size().y;
    float above = margin + static_cast<float>(std::clamp(index, 0, count_ - 1) / std::max(columns, 1)) * RowHeight();
    view->SetPosition({view->Position().x, hidden > 0 ? 1 - std::min(above / hidden, 1.0f) : 1});
    Refresh();
}

void RecyclingList::Refresh() {
    Ref<ScrollView> view = View();
    if (!cell || !view || !view->content || !fill_) return;
    const Transform& content = view->content->transform;
    Ref<SceneObject> seen = view->viewport ? view->viewport : view->content->Parent();
    Rect window = seen->transform.Rect().Rectangle(), whole = content.Rect().Rectangle();
    // How far the top of the view is below the top of the first row.
    float top = whole.Max().y - content.ToLocal(seen->transform.ToWorld(window.Max())).y - margin;
    int across = std::max(columns, 1);
    float row = std::max(RowHeight(), 1.0f);
    auto rowAt = [&](float y) { return static_cast<int>(std::floor(std::clamp(y / row, -1e6f, 1e6f))); };
    int firstRow = std::max(rowAt(top), 0), lastRow = rowAt(top + window.height - 0.01f);
    first_ = std::min(firstRow * across + 1, count_);
    last_ = std::clamp((lastRow + 1) * across, first_, count_);

    const float height = std::max(window.height, 0.0f); // a small window may have no room left between its bars
    auto needed = static_cast<std::size_t>((static_cast<int>(std::ceil(height / row)) + 1) * across);
    if (slots_.size() < needed) {
        // Positions move to other slots.
        for (Slot& slot : slots_) slot.position = 0;
        slots_.resize(needed);
    }
    for (Slot& slot : slots_)
        if (slot.node && (count_ == 0 || slot.position < first_ || slot.position > last_)) slot.node->SetActive(false);
    if (count_ == 0) return;
    for (int position = first_; position <= last_; ++position) {
        Slot& slot = slots_[static_cast<std::size_t>(position) % slots_.size()];
        if (slot.filled && slot.position == position && slot.node && slot.node->ActiveSelf()) continue;
        if (!slot.node) slot.node = Instantiate(cell, view->content);
        slot.position = position;
        slot.filled = true;
        int index = position - 1;
        Vec2 size = cell->transform.Rect().Size();
        RectTransform& rect = slot.node->transform.Rect();
        rect.PinToEdge(Edge::Left, static_cast<float>(index % across) * (size.x + spacing.x), size.x);
        rect.PinToEdge(Edge::Top, margin + static_cast<float>(index / across) * row, size.y);
        slot.node->SetActive(true);
        fill_(slot.node, position);
    }
}

}
