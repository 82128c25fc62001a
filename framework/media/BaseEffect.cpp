#include "framework/media/BaseEffect.hpp"
#include "engine/animation/Tween.hpp"
#include "engine/render/Renderer.hpp"
#include "engine/ui/Canvas.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/media/EffectModule.hpp"
#include "framework/resources/AssetbundleModule.hpp"
#include "framework/ui/UpdateManager.hpp"

namespace GameFramework {
namespace {

int lastUid = 0;
// The length of a line's template at scale 1.
constexpr float LineLength = 256;

// Makes the effect visible to the same cameras as its parent.
void TakeLayer(SceneObject& object, int layer) {
    object.SetLayer(layer);
    for (SceneObject* child : object.Children()) TakeLayer(*child, layer);
}

}

BaseEffect::BaseEffect(const EffectData& data, Place place) : UID(++lastUid), Config(data), place_(place) {}

std::string BaseEffect::PathOf(const EffectData& data) {
    constexpr const char* folders[] = {"UI/", "Fly/", "Line/", "Scene/"};
    return std::string("Effect/") + (data.type >= 0 && data.type < 4 ? folders[data.type] : "") + data.res;
}

void BaseEffect::Start() { UpdateManager::Instance()->StartRoutine(Live()); }

Until BaseEffect::Await() {
    return Until([effect = Own<BaseEffect>(this)] { return effect->sceneObject || effect->disposed_; });
}

Routine BaseEffect::Live() {
    auto& bundles = GameFrameEntry::GetModule<AssetbundleModule>();
    Result<Ref<SceneObject>> loading = bundles.LoadPrefab(PathOf(Config));
    co_await Until([loading] { return loading.Done(); });
    Ref<SceneObject> copy = loading.Failed() ? nullptr : loading.Get();
    // If the parent is gone by now, the effect goes too.
    if (disposed_ || !copy || (place_.parent.WasSet() && !place_.parent)) {
        Destroy(copy);
        Stop();
        co_return Complete();
    }
    sceneObject = copy;
    copy->SetParent(place_.parent, KeepPose::Local);
    if (place_.parent) TakeLayer(*copy, place_.parent->Layer());
    copy->transform.SetLocalPosition(place_.position);
    copy->transform.SetLocalEuler(place_.euler);
    Sort();
    copy->SetActive(active_);
    co_await Play();
}

Routine BaseEffect::Play() {
    if (Config.duration <= 0) co_return;
    co_await Seconds(Config.duration);
    if (disposed_) co_return;
    Stop();
    Complete();
}

void BaseEffect::Complete() {
    auto completed = onComplete;
    completed(*this);
}

void BaseEffect::Stop() {
    disposed_ = true;
    Destroy(sceneObject);
    sceneObject = nullptr;
}

void BaseEffect::Sort() {
    if (!order_) {
        Ref<Canvas> canvas = sceneObject->GetUpwards<Canvas>();
        order_ = canvas ? Order{canvas->sortingLayer, canvas->sortingOrder + 1} : Order{SortingLayer::Default, 0};
    }
    ApplyOrder();
}

void BaseEffect::SetOrder(SortingLayer layer, int order) {
    order_ = Order{layer, order};
    if (sceneObject) ApplyOrder();
}

void BaseEffect::ApplyOrder() {
    for (const Ref<Drawable>& drawable : sceneObject->GetAllInTree<Drawable>(Inactive::Include)) {
        drawable->sortingLayer = order_->layer;
        drawable->sortingOrder = order_->order + (drawable.As<Canvas>() ? drawable->sortingOrder : 0);
    }
}

void BaseEffect::SetPosition(Vec3 position) {
    place_.position = position;
    if (sceneObject) sceneObject->transform.SetLocalPosition(position);
}

void BaseEffect::SetWorldPosition(Vec3 position) { UpdateManager::Instance()->StartRoutine(MoveWhenLoaded(position)); }

Routine BaseEffect::MoveWhenLoaded(Vec3 worldPosition) {
    co_await Await();
    if (sceneObject) sceneObject->transform.SetPosition(worldPosition);
}

void BaseEffect::SetActive(bool active) {
    active_ = active;
    if (sceneObject) sceneObject->SetActive(active);
}

Routine FlyEffect::Play() {
    Transform& transform = sceneObject->transform;
    transform.SetEuler({});
    transform.SetUp(target_ - transform.Position());
    MoveTo(sceneObject, target_, seconds_).OnDone({Ref<Object>(this), [this] {
                                                       Stop();
                                                       Complete();
                                                   }});
    co_return;
}

Routine LineEffect::Play() {
    Transform& transform = sceneObject->transform;
    auto& effects = GameFrameEntry::GetModule<EffectModule>();
    float length = Distance(effects.WorldToRectLocalPoint(start_), effects.WorldToRectLocalPoint(target_));
    Vec3 scale = transform.LocalScale();
    transform.SetEuler({});
    transform.SetUp(target_ - start_);
    transform.SetLocalScale({scale.x, length / LineLength, scale.z});
    transform.SetPosition(start_);
    return BaseEffect::Play();
}

}
