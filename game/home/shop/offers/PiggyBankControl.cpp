#include "game/home/shop/offers/PiggyBankControl.hpp"
#include "engine/animation/AnimationPlayer.hpp"
#include "game/base/GameModule.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/home/rewards/TaskAwardGetUI.hpp"
#include "game/home/shop/offers/PiggyBankUI.hpp"

namespace Proj_vekt {
namespace {

constexpr int OpenFrom = 30, PerLevel = 50;

}

void PiggyBankControl::OnInit() { Listen(Constant::Event::GamePlayState, {this, &PiggyBankControl::OnGamePlayState}); }
void PiggyBankControl::OnGamePlayState(const Values& args) {
    if (ValueAt<Constant::PlayStateEnum>(args, 0) == Constant::PlayStateEnum::Victory) RefreshData();
}

void PiggyBankControl::RefreshData() {
    int& bank = GameModule::LocalData()->bankNum();
    if (LevelControl::I().RealCurLevel() >= OpenFrom && bank < Capacity) bank += PerLevel;
}

void PiggyBankControl::PaySuccess() {
    GameModule::UI().Show<UI::MainMenu::TaskAwardGetUI>()->SetData(static_cast<int>(ToolType::Diamond), Capacity);
    GameModule::UI().Close<UI::MainMenu::PiggyBankUI>();
}

void PiggyBankControl::SetBtnState(Ref<SceneObject> button) {
    button->SetActive(LevelControl::I().CurLevel() >= OpenFrom);
    bool isFull = GameModule::LocalData()->bankNum() >= Capacity;
    if (auto animation = button->GetInTree<AnimationPlayer>(Inactive::Include)) animation->SetEnabled(isFull);
    if (auto marker = button->Find("dot")) marker->SetActive(isFull);
}

}
