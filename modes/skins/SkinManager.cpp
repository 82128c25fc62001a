#include "modes/skins/SkinManager.hpp"
#include "modes/config/ConfigMgr.hpp"

namespace Proj_morlu::Skin {

void SkinManager::OnInit() {
    for (const auto& [id, row] : ConfigMgr::Instance().dicSkin) type_id_configMapping[KindOf(id)][id] = &row;
    skinData = ReadRecord<SkinData>(ReadLocalData());
    if (!skinData.choosedSkinList.empty() || !skinData.areUnlockedSkin.empty()) return;
    for (const auto& [kind, rows] : type_id_configMapping) {
        skinData.choosedSkinList.push_back(rows.At(0).first);
        skinData.areUnlockedSkin.push_back(rows.At(0).first);
    }
}

void SkinManager::OnSave() { SaveLocalData(ToJson(skinData)); }

}
