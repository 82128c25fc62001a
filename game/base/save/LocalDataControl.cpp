#include "game/base/save/LocalDataControl.hpp"
#include "game/home/Proj_tavriStartUI.hpp"
#include "game/home/UIControl.hpp"

namespace Proj_vekt {

void LocalDataControl::SetFirstChargeStatus() {
    if (!manager_) return;
    manager_->SuccessFirstCharge();
    if (auto home = UIControl::I().StartUI()) home->RefreshUIStatus();
}

}
