#include "game/base/tables/Constant.hpp"
#include "engine/render/SortingLayer.hpp"
#include "engine/scene/Layers.hpp"
#include "framework/storage/UserDataPrefs.hpp"

namespace Proj_vekt::Constant {

int CommonData::GetMorluLevelId() { return UserDataPrefs::GetInt(std::string(Morlu_GlobalLevelId_Key)); }

std::optional<std::string> Path::GetPath(std::string_view name, PathEnum kind) {
    auto path = [name](std::string_view folder, std::string_view suffix = "") {
        return std::string(folder).append(name).append(suffix);
    };
    switch (kind) {
    case PathEnum::Scene: return path(ScenePath);
    case PathEnum::WayLine: return path(ModelWayLinePath);
    case PathEnum::Entity: return path(ModelEntityPath);
    case PathEnum::Hero: return path(HeroPath);
    case PathEnum::LevelCfg: return path(LevelCfgPath, JsonSuffix);
    case PathEnum::MaterialsStar: return path(MaterialsStarPath, MaterSuffix);
    case PathEnum::MaterialsModel: return path(MaterialsModelPath, MaterSuffix);
    case PathEnum::AniController: return path(AniPath, Controller);
    case PathEnum::scenePrefab: return path(ScenePrefabPath);
    case PathEnum::AnimationTexture: return path(AnimationTextruePath, Bytes);
    case PathEnum::SoldierCommon: return path(SoldierCommonPath);
    case PathEnum::SoldierAnimationIns: return path(SoldierAnimationInsPath);
    }
    return std::nullopt;
}

int Layers::GetLayerID(std::string_view name) { return LayerMask(name); }

int SortingLayers::GetSortingLayersID(std::string_view name) { return static_cast<int>(SortingLayerNamed(name)); }

}
