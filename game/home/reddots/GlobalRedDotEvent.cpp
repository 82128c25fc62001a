#include "game/home/reddots/GlobalRedDotEvent.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/save/SceneMapData.hpp"
#include "game/home/reddots/RedDotItemBase.hpp"

namespace Proj_vekt {
namespace {

constexpr int AnyType = 0;

bool HasNewSkin(int type) {
    for (const auto& [id, skin] : GameModule::LocalData()->dic_playerskin)
        if (skin->isNew && (type == AnyType || skin->skinType == type)) return true;
    return false;
}

bool HasNewScene() {
    for (const auto& [id, scene] : GameModule::LocalData()->dic_sceneMapSkinData)
        if (scene->isNew) return true;
    return false;
}

}

void GlobalRedDotEvent::SkinShopUI_CheckNew(Ref<RedDotItemBase> item) {
    item->IsShowRedDot = HasNewSkin(AnyType) || HasNewScene();
}
void GlobalRedDotEvent::SkinShopUI_BasicSkin_CheckNew(Ref<RedDotItemBase> item) { item->IsShowRedDot = HasNewSkin(1); }
void GlobalRedDotEvent::SkinShopUI_DefenseSkin_CheckNew(Ref<RedDotItemBase> item) {
    item->IsShowRedDot = HasNewSkin(2);
}
void GlobalRedDotEvent::SkinShopUI_AttackSkin_CheckNew(Ref<RedDotItemBase> item) { item->IsShowRedDot = HasNewSkin(3); }
void GlobalRedDotEvent::SkinShopUI_SceneSkin_CheckNew(Ref<RedDotItemBase> item) { item->IsShowRedDot = HasNewScene(); }

}
