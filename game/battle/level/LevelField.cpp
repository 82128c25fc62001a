// Building a level from its file, and clearing it away.
#include "engine/assets/TextAsset.hpp"
#include "engine/base/Log.hpp"
#include "engine/data/Json.hpp"
#include "framework/core/CLog.hpp"
#include "framework/resources/ResLoadHelper.hpp"
#include "framework/ui/TransitionAnima.hpp"
#include "game/base/tables/ConfigMgr.hpp"
#include "game/base/tables/rows/LevelRows.hpp"
#include "game/battle/field/BattleShow.hpp"
#include "game/battle/field/bosses/Boss.hpp"
#include "game/battle/field/lines/Soldier.hpp"
#include "game/battle/field/lines/WayLineControl.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/EffectID.hpp"
#include "game/battle/scene/LoadPrefabControl.hpp"

namespace Proj_vekt {

void LevelControl::LoadLevelConfig(int level) {
    Log("当前显示的关卡为=" + std::to_string(level));
    if (levelCfg_) return InitGameByLevelConfig(true);
    if (specialLevelState != 0) return LoadLayout(level, true);
    const LevelConfig* row = GameModule::Config().GetLevelAwardConfig(level);
    LoadLayout(row ? row->SceneId : 0, true);
}

void LevelControl::LoadLayout(int layoutId, bool goOn) {
    using namespace Constant::Path;
    Log("实际显示的场景为=" + std::to_string(layoutId));
    std::string path =
        std::string(LevelCfgPath).append(LevelNamePre) + std::to_string(layoutId) + std::string(JsonSuffix);
    ResLoadHelper::LoadAsset(path, {this, [this, layoutId, goOn, load = ++loads_](Own<ResourcesInfo> file) {
                                        if (load == loads_) OnLevelCfgLoad(file, layoutId, goOn);
                                    }});
}

namespace {

// Level files can be patched. Everything they name must exist, or the level wouldn't work at all.
std::string_view FaultOf(const LevelInfoCfg& level) {
    const ConfigMgr& config = GameModule::Config();
    auto isCamp = [](int camp) { return camp >= 0 && camp <= Constant::Global::CampSumNum; };
    for (const CampInfoCfg& camp : level.CampInfoCfgs) {
        if (!isCamp(camp.CampID)) return "an unknown camp";
        if (camp.CampID > Constant::Global::PlayCampID && !config.dicAI.Find(camp.AIGrade))
            return "an unknown opponent";
    }
    for (const StarInfoCfg& tower : level.StarInfoCfgs) {
        if (!isCamp(tower.CampID)) return "an unknown camp";
        if (!config.dicSoldier.Find(tower.ShipID)) return "unknown soldiers";
        if (tower.isBoss && !config.dicBoss.Find(tower.bossSkillId)) return "an unknown boss";
    }
    return level.StarInfoCfgs.empty() ? "no towers" : "";
}

}

void LevelControl::OnLevelCfgLoad(Own<ResourcesInfo> file, int layoutId, bool goOn) {
    auto text = file ? file->mainObject().As<TextAsset>() : nullptr;
    LevelInfoCfg level;
    std::string_view fault = !text ? "no such file" : !FromJson(text->text, level) ? "unreadable text" : FaultOf(level);
    if (!fault.empty()) {
        CLog::Error("Level_" + std::to_string(layoutId) + ": " + std::string(fault));
        SetPlaySate(PlayStateEnum::Exit, false);
        return;
    }
    BuildLayout(std::move(level), goOn);
}

void LevelControl::BuildLayout(LevelInfoCfg layout, bool goOn) {
    levelCfg_ = std::make_unique<LevelInfoCfg>(std::move(layout));
    InitGameByLevelConfig(goOn);
}

void LevelControl::InitGameByLevelConfig(bool goOn) {
    InitTowers();
    InitObstacles();
    RefreshCampInfo();
    if (!goOn) return;
    // Only now, so that nobody sees an empty field.
    TransitionAnima::I()->Show();
    SetPlaySate(PlayStateEnum::BeforePlay, true);
}

void LevelControl::InitTowers() {
    TowerSum = static_cast<int>(levelCfg_->StarInfoCfgs.size());
    int index = 0;
    for (const StarInfoCfg& record : levelCfg_->StarInfoCfgs) {
        if (record.isBoss) {
            curBoss = &GetEmptyBoss();
            curBoss->Init(++index, record);
            IsBossLv = true;
        } else {
            GetEmptyTower().Init(++index, record);
        }
    }
}

void LevelControl::InitObstacles() {
    IsInitObstacle = false;
    std::string world = "scene" + std::to_string(SceneId());
    for (const ObstacleInfoCfg& record : levelCfg_->ObstacleInfoCfgs) {
        Ref<SceneObject> obstacle = LoadPrefabControl::I().GetEntityObject(record.EnityID, false);
        if (!obstacle) continue;
        record.SetTransform(obstacle);
        // Each world has its own rocks and trees.
        for (SceneObject* look : obstacle->Children())
            if (look->Name().starts_with("scene")) look->SetActive(look->Name() == world);
        ObstacleObjList.push_back(obstacle);
    }
    IsInitObstacle = true;
    Log("Play: 障碍物初始完毕");
    SetSceneObsEffect(19, "vekt_effect_qiangbowen", true);
}

void LevelControl::SetSceneObsEffect(int sceneId, std::string_view name, bool on) {
    if (sceneId != SceneId()) return;
    for (const Ref<SceneObject>& obstacle : ObstacleObjList) {
        if (!obstacle) continue;
        std::vector<Ref<SceneObject>> found;
        obstacle->VisitTree(Inactive::Include, [&](const SceneObject& node) {
            if (node.Name() == name) found.push_back(const_cast<SceneObject*>(&node));
            return true;
        });
        for (const Ref<SceneObject>& node : found) node->SetActive(on);
    }
}

void LevelControl::InitGameData() {
    curBoss = nullptr;
    haveCheck_failReward = IsGuideLv = IsBossLv = false;
    for (const auto& camp : list_campInfo) camp->Clear();
    for (const Own<Tower>& tower : list_tower)
        if (tower->IsActive()) tower->Clear();
    WayLineControl::I().line_index = 0;
    SetSceneObsEffect(19, "vekt_effect_qiangbowen", false);
    for (const Ref<SceneObject>& obstacle : ObstacleObjList)
        if (obstacle) obstacle->SetActive(false);
    ObstacleObjList.clear();
    GameModule::Effect().ClearScene();
    scoreSumChanged_ = false;
    recountTimer_ = 0;
}

// --- What is used again

Soldier& LevelControl::GetEmptySoldier() {
    // Goes through them in rotation, so that it first finds those that have been free the longest.
    for (std::size_t tries = list_soldier.size(); tries > 0; --tries) {
        nextSoldier_ = (nextSoldier_ + 1) % list_soldier.size();
        if (!list_soldier[nextSoldier_]->IsActive) return *list_soldier[nextSoldier_];
    }
    return *list_soldier.emplace_back(Make<Soldier>());
}

Tower& LevelControl::GetEmptyTower() {
    for (const Own<Tower>& tower : list_tower)
        if (!tower->IsActive() && !dynamic_cast<Boss*>(tower.Get())) return *tower;
    return *list_tower.emplace_back(Make<Tower>());
}

Boss& LevelControl::GetEmptyBoss() {
    for (const Own<Tower>& tower : list_tower)
        if (auto* boss = dynamic_cast<Boss*>(tower.Get()); boss && !boss->IsActive()) return *boss;
    Own<Boss> boss = Make<Boss>();
    list_tower.push_back(boss);
    return *boss;
}

Ref<SceneObject> LevelControl::GetBossObj(int entityId) {
    Ref<SceneObject> model = LoadPrefabControl::I().GetEntityObject(entityId, false);
    if (!model) CLog::Error("resObj == null  entityID=" + std::to_string(entityId));
    return model;
}

void LevelControl::RemoveStarAllLine(Tower& tower) { WayLineControl::I().RemoveStarAllLine(tower); }

void LevelControl::ShowMyCampEffect() {
    for (Tower* tower : GetPlayerTower()) ShowEffect(EffectID::CampRemid, tower->V3_pos());
}

}
