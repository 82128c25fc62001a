#include "framework/media/EffectModule.hpp"
#include "engine/base/Text.hpp"
#include "engine/scene/World.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/RectQueries.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/Utils.hpp"
#include "framework/resources/AssetbundleModule.hpp"
#include "framework/storage/ConfigRead.hpp"
#include "framework/ui/UIModule.hpp"

namespace GameFramework {
namespace {

// Older callers use this value for the same thing.
constexpr int AlsoOrderOfCanvas = -9999;
constexpr int LineOrder = 100;

}

// ---- Table

void EffectModule::ReadEffectData() {
    if (read_) return;
    if (!ConfigRead::configRes) return CLog::Error("Effect:配置文件AB资源为null");
    CLog::Log(LogTAG::Effect, "Effect:设置特效数据");
    for (EffectData& row : ConfigRead::ReadConfigList<EffectData>("EffectConfig"))
        ConfigRead::AddRow(rows_, std::move(row), "EffectConfig");
    read_ = true;
}

void EffectModule::SetEffectData(OrderedMap<int, EffectData> rows) {
    rows_ = std::move(rows);
    read_ = true;
}

const EffectData* EffectModule::GetEffectDataById(int id) const {
    const EffectData* row = rows_.Find(id);
    if (!row) CLog::Error(Format("未找到ID[{0}]为的特效", id));
    return row;
}

// ---- Effects

int EffectModule::Show(int id, Vec3 position, Vec3 euler, Vec3 target, float seconds, Ref<SceneObject> parent,
                       int sortingLayerId, int order) {
    Own<BaseEffect> effect = CreateEffect(id, position, euler, target, seconds, parent, sortingLayerId, order);
    if (!effect) return 0;
    effect->onComplete = {this, &EffectModule::OnComplete};
    effects_[effect->UID] = effect;
    effect->Start();
    return effect->UID;
}

Own<BaseEffect> EffectModule::CreateEffect(int id, Vec3 position, Vec3 euler, Vec3 target, float seconds,
                                           Ref<SceneObject> parent, int sortingLayerId, int order) {
    ReadEffectData();
    const EffectData* row = GetEffectDataById(id);
    Own<BaseEffect> effect = row ? Create(*row, {position, euler, parent}, target, seconds) : nullptr;
    if (effect && order != OrderOfCanvas && order != AlsoOrderOfCanvas)
        effect->SetOrder(sortingLayerId == TopLayer ? SortingLayer::Top : static_cast<SortingLayer>(sortingLayerId),
                         order);
    return effect;
}

Own<BaseEffect> EffectModule::Create(const EffectData& row, BaseEffect::Place place, Vec3 target, float seconds) {
    switch (static_cast<EffectType>(row.type)) {
    case EffectType::Line: {
        if (!place.parent) {
            CLog::Error(Format("The line effect {0} needs an object to start from", row.id));
            return nullptr;
        }
        Vec3 start = place.parent->transform.Position();
        place.parent = LineRoot();
        return Make<LineEffect>(row, place, start, target);
    }
    case EffectType::Fly:
        if (!place.parent) place.parent = UIRoot();
        return Make<FlyEffect>(row, place, target, seconds);
    case EffectType::Normal:
        if (!place.parent) place.parent = UIRoot();
        return Make<BaseEffect>(row, place);
    default:
        if (!place.parent) place.parent = WorldRoot();
        return Make<BaseEffect>(row, place);
    }
}

void EffectModule::Close(int uid) {
    Own<BaseEffect> effect = effects_.Get(uid);
    effects_.Remove(uid);
    if (effect) effect->Stop();
}

void EffectModule::CloseAll() {
    for (int uid : effects_.Keys()) Close(uid);
}

void EffectModule::PrepareSceneEffects() {
    ReadEffectData();
    auto& bundles = GameFrameEntry::GetModule<AssetbundleModule>();
    for (const auto& [id, row] : rows_)
        if (row.type == static_cast<int>(EffectType::Scene))
            bundles.SynLoadAsset<SceneObject>(BaseEffect::PathOf(row) + ".prefab", row.res, {});
}

double EffectModule::GetEffectDuration(int uid) const {
    Own<BaseEffect> effect = effects_.Get(uid);
    return effect ? effect->Config.duration : 0;
}

// ---- Roots

Ref<SceneObject> EffectModule::WorldRoot() {
    if (!worldRoot_) TheWorld().Keep(worldRoot_ = NewObject("__WorldEffectRoot"));
    return worldRoot_;
}

Ref<SceneObject> EffectModule::UIRoot() {
    if (!uiRoot_) uiRoot_ = Utils::NewSceneObject(GameFrameEntry::GetModule<UIModule>().canvas, "_UIEffectRoot");
    return uiRoot_;
}

Ref<SceneObject> EffectModule::LineRoot() {
    if (lineRoot_) return lineRoot_;
    lineRoot_ = Utils::NewSceneObject(GameFrameEntry::GetModule<UIModule>().UIRoot, "_LineEffectRoot");
    lineRoot_->transform.MakeRect();
    Ref<Canvas> canvas = lineRoot_->Add<Canvas>();
    canvas->SetOverrideSorting(true);
    canvas->sortingLayer = SortingLayer::Top;
    canvas->sortingOrder = LineOrder;
    return lineRoot_;
}

Vec2 EffectModule::WorldToRectLocalPoint(Vec3 world) {
    Ref<Camera> camera = GameFrameEntry::GetModule<UIModule>().UICamera;
    if (!camera) return {};
    return ScreenToLocal(*LineRoot(), camera->WorldToScreen(world).XY(), camera).value_or(Vec2());
}

// ---- Module

void EffectModule::Init() {
    rows_.Clear();
    FinishInit();
}

void EffectModule::Shutdown() {
    CloseAll();
    rows_.Clear();
    read_ = false;
    for (const Ref<SceneObject>& root : {worldRoot_, uiRoot_, lineRoot_}) Destroy(root);
    IsInit = false;
}

}
