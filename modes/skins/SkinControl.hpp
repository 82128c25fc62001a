#pragma once
#include "framework/core/IControl.hpp"
#include "modes/skins/SkinManager.hpp"

namespace Proj_morlu::Skin {

// Reads and changes the player's skins; the message "Skin_SkinItemRefresh" tells of each change. Goods that are skins end
// here: adding one unlocks it, using it wears it.
class SkinControl : public ControlBase<SkinControl> {
public:
    void OnInit() override;

    // None without a row.
    const SkinConfig* GetSkinConfig(int skinId) const;
    bool GetAreUnlocked(int skinId) const;
    const std::vector<int>& choosedSkinList() const { return manager_->skinData.choosedSkinList; }
    const SkinManager::Kinds& type_id_configMapping() const { return manager_->type_id_configMapping; }
    // The gold that a video brings on the skin screen.
    int skinADReward() const { return skinADReward_; }

    // Without a row these do nothing.
    void Skin_Unlock(const SkinConfig* row);
    void Skin_Use(const SkinConfig* row);
    void SetChosenSkin(int skinId);

private:
    Ref<SkinManager> manager_;
    int skinADReward_ = 0;
};

}
