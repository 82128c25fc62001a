#include "game/home/tasks/TaskSubUI.hpp"

namespace Proj_vekt::UI::MainMenu {

using Activity::TaskItemItem, Activity::TaskItemItemData;

void TaskSubUI::Open(Nodes nodes) {
    nodes_ = std::move(nodes);
    Refresh();
}

void TaskSubUI::Refresh() {
    if (leaving_ > 0 || !nodes_.parent) return;
    const std::vector<TaskItemItemData> shown = Rows();
    std::erase_if(rows_, [&](const auto& row) {
        const bool stays = std::ranges::count(shown, row.first, &TaskItemItemData::uid) > 0;
        if (!stays) row.second->Dispose();
        return !stays;
    });
    for (std::size_t place = 0; place < shown.size(); ++place) {
        Own<TaskItemItem>& row = rows_[shown[place].uid];
        if (!row) {
            row = Make<TaskItemItem>();
            row->Instantiate(nodes_.row, nodes_.parent);
            row->SetData(type_, {this, &TaskSubUI::OnClaim});
            row->SetVisible(true);
        }
        row->Show(shown[place]);
        row->sceneObject->SetSiblingIndex(place);
    }
    nodes_.emptyTip->SetActive(rows_.empty());
}

void TaskSubUI::OnClaim(Ref<TaskItemItem> row) {
    // The day or the save may have changed while the rows were waiting.
    const std::vector<TaskItemItemData> now = Rows();
    auto claimed = std::ranges::find(now, row->Data().uid, &TaskItemItemData::uid);
    if (claimed == now.end() || !claimed->canComplete) return;
    ++leaving_;
    Pay(row->Data());
    row->PlayClaim({this, &TaskSubUI::OnClaimed});
}

void TaskSubUI::OnClaimed() {
    --leaving_;
    Refresh();
}

}
