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
    // FightManager saves through LevelManager when it creates a new grid, so LevelManager comes first.
    DataManagers::Add<LevelManager, Fight::FightManager, Guide::GuideManager, Item::ItemManager, Skin::SkinManager>();
}

}
