#pragma once
#include "framework/core/IControl.hpp"
#include "game/base/save/LocalDataManager.hpp"

namespace Proj_vekt {

// The player's progress, for callers that may need it before it has loaded. Until then, everything is 0 or false.
class LocalDataControl : public ControlBase<LocalDataControl> {
public:
    int GetCoinNum() const { return manager_ ? manager_->goldNum() : 0; }
    int GetJewelNum() const { return manager_ ? manager_->diamondsNum() : 0; }
    int GetCommanderTotalLevel() const { return manager_ ? manager_->GetCommanderTotalLevel() : 0; }
    int GetTowerTotalLevel() const { return manager_ ? manager_->GetTowerTotalLevel() : 0; }
    // Whether the gift for the first purchase is still to be given.
    bool GetFirstChargeStatus() const { return manager_ && !manager_->HasFirstCharge(); }
    void SetFirstChargeStatus() {
        if (manager_) manager_->SuccessFirstCharge();
    }
    bool GetJewelPackFirstPurchaseStatus(const std::string& key) const {
        return manager_ && manager_->HasPurchasedJewelKey(key);
    }
    void SetJewelPackFirstPurchaseStatus(const std::string& key) {
        if (manager_) manager_->SetPurchasedJewelKey(key);
    }

    void OnInit() override { manager_ = DataManagerPool::Instance().GetModel<LocalDataManager>(); }

private:
    Ref<LocalDataManager> manager_;
};

}
