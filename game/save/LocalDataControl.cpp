#include "game/save/LocalDataControl.hpp"

namespace Proj_vekt {

void LocalDataControl::SetFirstChargeStatus() {
    if (manager_) manager_->SuccessFirstCharge();
}

}
