#pragma once
#include "engine/render/SortingLayer.hpp"
#include "engine/scene/SceneObject.hpp"
#include "engine/time/Routine.hpp"
#include "framework/media/EffectData.hpp"

namespace GameFramework {

using namespace engine;

// One shown effect. It loads a copy of its template, places and plays it, and ends by itself when its time is up.
// EffectModule makes it.
class BaseEffect : public Counted {
public:
    struct Place {
        Vec3 position, euler; // below the parent
        Ref<SceneObject> parent;
    };
    BaseEffect(const EffectData& data, Place place);

    // Of its template, as AssetbundleModule takes it.
    static std::string PathOf(const EffectData& data);

    const int UID;
    const EffectData Config;
    // None until the template has been loaded.
    Ref<SceneObject> sceneObject;
    Callback<void(BaseEffect&)> onComplete;

    void Start();
    // Until it is there, or was stopped.
    Until Await();
    // For every renderer; canvases keep their order and are lifted by this one. Without it the effect lies just above the
    // canvas that it stands on, and in the scene among the models.
    void SetOrder(SortingLayer layer, int order);
    void SetPosition(Vec3 position);
    void SetWorldPosition(Vec3 position);
    void SetActive(bool active);
    // Without a call of onComplete.
    void Stop();

protected:
    // Once the copy stands in its place.
    virtual Routine Play();
    void Complete();
    bool Disposed() const { return disposed_; }

private:
    Routine Live();
    Routine MoveWhenLoaded(Vec3 worldPosition);
    void Sort();
    void ApplyOrder();

    Place place_;
    struct Order {
        SortingLayer layer;
        int order;
    };
    std::optional<Order> order_;
    bool active_ = true, disposed_ = false;
};

// Turns to a point in the world and flies there.
class FlyEffect : public BaseEffect {
public:
    FlyEffect(const EffectData& data, Place place, Vec3 target, float seconds)
        : BaseEffect(data, place), target_(target), seconds_(seconds) {}

protected:
    Routine Play() override;

private:
    Vec3 target_;
    float seconds_;
};

// Stretches from one point in the world to another, as they are seen on the screen.
class LineEffect : public BaseEffect {
public:
    LineEffect(const EffectData& data, Place place, Vec3 start, Vec3 target)
        : BaseEffect(data, place), start_(start), target_(target) {}

protected:
    Routine Play() override;

private:
    Vec3 start_, target_;
};

}
