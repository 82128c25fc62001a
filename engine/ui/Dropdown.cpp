#include "engine/ui/Dropdown.hpp"
#include "engine/ui/EventSystem.hpp"

namespace engine {

void Dropdown::OnCreated() {
    if (list_) list_->SetActive(false);
    if (row_) row_->SetActive(false);
    SetOptions(options_);
}

void Dropdown::SetOptions(std::vector<std::string> options) {
    options_ = std::move(options);
    value_ = std::clamp(value_, 0, std::max(static_cast<int>(options_.size()) - 1, 0));
    if (caption_) caption_->SetText(options_.empty() ? "" : options_[static_cast<std::size_t>(value_)]);
}

void Dropdown::SetValue(int index) {
    int before = std::exchange(value_, index);
    SetOptions(options_);
    if (value_ != before) changed(value_);
}

void Dropdown::OnPointerClick(PointerEvent&) {
    if (!Active() || !Interactable()) return;
    if (list_ && list_->ActiveSelf())
        Close();
    else
        Open();
}

void Dropdown::Open() {
    if (!list_ || !row_ || list_->ActiveSelf()) return;
    if (Ref<EventSystem> events = EventSystem::Current()) events->Select(&Node());
    list_->SetActive(true);
    for (int i = 0; i < static_cast<int>(options_.size()); ++i) {
        Ref<SceneObject> row = Instantiate(row_, row_->Parent());
        row->SetActive(true);
        if (Ref<Text> text = row->GetInTree<Text>()) text->SetText(options_[static_cast<std::size_t>(i)]);
        if (Ref<Button> button = row->GetInTree<Button>()) button->clicked.Add({this, [this, i] { Choose(i); }});
        rows_.push_back(row);
    }
}

void Dropdown::Close() {
    if (!list_) return;
    list_->SetActive(false);
    for (const Ref<SceneObject>& row : std::exchange(rows_, {})) Destroy(row);
}

void Dropdown::OnUpdate() {
    Ref<EventSystem> events = EventSystem::Current();
    if (rows_.empty() || !events) return;
    Ref<SceneObject> selected = events->Selected();
    if (selected != &Node() && !(selected && selected->IsBelow(*list_))) Close();
}

void Dropdown::Choose(int index) {
    Close();
    SetValue(index);
}

void Dropdown::OnDisabled() {
    Selectable::OnDisabled();
    Close();
}

}
