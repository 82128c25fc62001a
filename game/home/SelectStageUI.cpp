#include "game/home/SelectStageUI.hpp"
#include "engine/ui/RecyclingList.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/battle/level/LevelControl.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

constexpr int MinStageCount = 500;
// Levels beyond the first ones are shown in the middle of the list.
constexpr int FirstOnes = 20, CellsAbove = 17;

}

void SelectStageUI::InitializeComponent() { AddClick(Get<Button>("btnClose"), this, &SelectStageUI::OnClose); }

void SelectStageUI::OnClose() {
    Extension::PlayClick();
    SetVisible(false);
}

void SelectStageUI::OpenLater() {
    Ref<RecyclingList> list = Get<RecyclingList>("svContent");
    list->Init({this, [this](Ref<SceneObject> cell, int position) {
                    const int level = position - 1;
                    CellData data(*cell);
                    data.SetLevel(level);
                    AddClick(AnyNode(data.levelText), {this, [this, data] {
                                                           if (data.levelText->Node().Tag() == Constant::Tags::Tag8)
                                                               Play(data.Level);
                                                       }});
                }});
    const int current = LevelControl::I().CurLevel(), selected = LevelControl::I().SelectLevel;
    list->ShowList(std::max(current + 1, MinStageCount));
    const int shown = selected != 0 ? selected : current;
    list->MoveTo(shown > FirstOnes ? shown - CellsAbove : 0);
}

void SelectStageUI::CellData::SetLevel(int level) {
    Level = level;
    levelText->SetText(std::to_string(level));
    lockObj->SetActive(LevelControl::I().RealCurLevel() < level);
    levelText->Node().SetTag(LevelControl::I().CurLevel() < level ? "Untagged" : std::string(Constant::Tags::Tag8));
}

void SelectStageUI::Play(int level) {
    if (LevelControl::I().RealCurLevel() < level) return;
    CloseSelf();
    LevelControl::I().EnterEarlierLevel(level);
    Extension::PlayClick();
}

}
