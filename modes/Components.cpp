#include "modes/Components.hpp"
#include "modes/fight/FightManager.hpp"
#include "modes/fight/characters/HPAdapt.hpp"
#include "modes/guide/GuideManager.hpp"
#include "modes/items/ItemManager.hpp"
#include "modes/level/LevelManager.hpp"
#include "modes/services/SceneMoveMono.hpp"
#include "modes/skins/SkinManager.hpp"
#include "modes/start/ReruRizaMain.hpp"
#include "modes/supply/SupplyControl.hpp"

namespace Proj_morlu {

void RegisterModeClasses() {
    engine::RegisterComponents<ReruRizaMain, SceneMoveMono, HPAdapt, SupplyControl>();
    // A new grid counts as a change of the level's data, which must be there first.
    DataManagers::Add<LevelManager, Fight::FightManager, Guide::GuideManager, Item::ItemManager, Skin::SkinManager>();
}

}
