#pragma once
#include "framework/core/IControl.hpp"
#include "modes/skins/SkinManager.hpp"

namespace Proj_morlu::Skin {

// Reads and changes the player's skins. The message "Skin_SkinItemRefresh" announces each change. Goods that are skins
// end up here: adding one unlocks it, using one puts it on.
class SkinControl : public ControlBase<SkinControl> {
public:
    void OnInit() override;

    // Null if there is no such row.
    const SkinConfig* GetSkinConfig(int skinId) const;
    bool GetAreUnlocked(int skinId) const;
    const std::vector<int>& choosedSkinList() const { return manager_->skinData.choosedSkinList; }
    const SkinManager::Kinds& type_id_configMapping() const { return manager_->type_id_configMapping; }
    // The gold for watching a video on the skin screen.
    int skinADReward() const { return skinADReward_; }

    // These do nothing if the row is null.
    void Skin_Unlock(const SkinConfig* row);
    void Skin_Use(const SkinConfig* row);
    void SetChosenSkin(int skinId);

private:
    Ref<SkinManager> manager_;
    int skinADReward_ = 0;
};

}
