#pragma once
#include "engine/render/SortingLayer.hpp"
#include "engine/scene/SceneObject.hpp"
#include "engine/time/Routine.hpp"
#include "framework/media/EffectData.hpp"

namespace GameFramework {

using namespace engine;

// An effect on display, created by EffectModule. It loads a copy of its template, places and plays it, and ends by
// itself when its time is up.
class BaseEffect : public Counted {
public:
    struct Place {
        Vec3 position, euler; // relative to the parent
        Ref<SceneObject> parent;
    };
    BaseEffect(const EffectData& data, Place place);

    // The path of its template, in the form that AssetbundleModule expects.
    static std::string PathOf(const EffectData& data);

    const int UID;
    const EffectData Config;
    // Null until the template has been loaded.
    Ref<SceneObject> sceneObject;
    Callback<void(BaseEffect&)> onComplete;

    void Start();
    // Waits until the effect is there or has been stopped.
    Until Await();
    // Applies to every renderer; canvases keep their own order and are raised by this one. If never called, the effect
    // is drawn just above the canvas it is on or, in the scene, among the models.
    void SetOrder(SortingLayer layer, int order);
    void SetPosition(Vec3 position);
    void SetWorldPosition(Vec3 position);
    void SetActive(bool active);
    // Doesn't call onComplete.
    void Stop();

protected:
    // Called once the copy is in place.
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

// Turns to a point in the world, flies there and disappears.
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

// Stretches from one point in the world to another, as seen on the screen.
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
