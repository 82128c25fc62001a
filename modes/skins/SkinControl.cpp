#include "modes/skins/SkinControl.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/shared/GlobalEventType.hpp"
#include <algorithm>

namespace Proj_morlu::Skin {

void SkinControl::OnInit() {
    manager_ = DataManagerPool::Instance().GetModel<SkinManager>();
    skinADReward_ = ConfigMgr::Instance().settingConfig.skinUIWatchADReward;
}

const SkinConfig* SkinControl::GetSkinConfig(int skinId) const { return ConfigMgr::Instance().dicSkin.Find(skinId); }

bool SkinControl::GetAreUnlocked(int skinId) const {
    return std::ranges::count(manager_->skinData.areUnlockedSkin, skinId) > 0;
}

void SkinControl::Skin_Unlock(const SkinConfig* row) {
    if (!row) return;
    if (!GetAreUnlocked(row->skinID)) manager_->skinData.areUnlockedSkin.push_back(row->skinID);
    MsgDispatcher::SendToAll(GlobalEventType::Skin_SkinItemRefresh);
}

void SkinControl::Skin_Use(const SkinConfig* row) {
    if (!row) return;
    SetChosenSkin(row->skinID);
    MsgDispatcher::SendToAll(GlobalEventType::Skin_SkinItemRefresh);
}

void SkinControl::SetChosenSkin(int skinId) {
    std::vector<int>& chosen = manager_->skinData.choosedSkinList;
    auto same = std::ranges::find(chosen, SkinManager::KindOf(skinId), SkinManager::KindOf);
    if (same == chosen.end())
        chosen.push_back(skinId);
    else
        *same = skinId;
}

}
