#include "game/goods/PiggyBankControl.hpp"

namespace Proj_vekt {

void PiggyBankControl::OnInit() { isActive_ = true; }

void PiggyBankControl::OnGamePlayState(Constant::PlayStateEnum state) {
    if (state == Constant::PlayStateEnum::Victory) RefreshData();
}

void PiggyBankControl::RefreshData() {}

void PiggyBankControl::PaySuccess() {}

void PiggyBankControl::SetBtnState(Ref<SceneObject> button) {}

}
