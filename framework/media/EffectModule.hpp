#pragma once
#include "framework/core/GameFrameModule.hpp"
#include "framework/media/BaseEffect.hpp"

namespace GameFramework {

// Shows effects by their rows in the table "EffectConfig". Each answers an id, by which it is closed again; an id that is
// not live, such as the 0 of an effect without a row, is ignored everywhere.
//
//     int glow = effects.Show(1010, &button->Node());
//     effects.Close(glow);
class EffectModule : public GameFrameModule {
public:
    // -1: the layer "Top".
    static constexpr int TopLayer = -1;
    // The order of the canvas above, plus one.
    static constexpr int OrderOfCanvas = -1;

    int Show(int id, Ref<SceneObject> parent = nullptr) { return Show(id, Vec3(), parent, TopLayer, OrderOfCanvas); }
    int Show(int id, Vec3 position, Ref<SceneObject> parent, int sortingLayerId, int order) {
        return Show(id, position, {}, parent, sortingLayerId, order);
    }
    int Show(int id, Vec3 position, Vec3 euler, Ref<SceneObject> parent, int sortingLayerId, int order) {
        return Show(id, position, euler, {}, 0, parent, sortingLayerId, order);
    }
    // Fly effects go to the target within the time; line effects stretch from the parent to it.
    int Show(int id, Vec3 position, Vec3 euler, Vec3 target, float seconds, Ref<SceneObject> parent, int sortingLayerId,
             int order);
    // The same for who starts and stops the effect himself; none when there is no such row.
    Own<BaseEffect> CreateEffect(int id, Vec3 position, Vec3 euler, Vec3 target, float seconds, Ref<SceneObject> parent,
                                 int sortingLayerId, int order);
    Own<BaseEffect> CreateEffect(int id, Ref<SceneObject> parent, int sortingLayerId) {
        return CreateEffect(id, {}, {}, {}, 0, parent, sortingLayerId, OrderOfCanvas);
    }
    void Close(int uid);
    void CloseAll();
    // Ends those that stand in the scene without a parent.
    void ClearScene() { Destroy(std::exchange(worldRoot_, nullptr)); }
    Ref<BaseEffect> Get(int uid) const { return effects_.Get(uid); }
    double GetEffectDuration(int uid) const;

    // So that the first one of each kind is seen at once, and not when its template has been loaded.
    void PrepareSceneEffects();

    // At the first use, unless somebody does it before.
    void ReadEffectData();
    void SetEffectData(OrderedMap<int, EffectData> rows);
    // Null, with an error in the log, when there is no such row.
    const EffectData* GetEffectDataById(int id) const;

    // A point of the world in the rectangle that line effects stand in.
    Vec2 WorldToRectLocalPoint(Vec3 world);

    int Priority() const override { return ModulePriority::EffectModule; }
    void Init() override;
    void Start() override {}
    void Update(float elapseSeconds, float realElapseSeconds) override {}
    void Shutdown() override;

private:
    Own<BaseEffect> Create(const EffectData& row, BaseEffect::Place place, Vec3 target, float seconds);
    Ref<SceneObject> WorldRoot();
    Ref<SceneObject> UIRoot();
    Ref<SceneObject> LineRoot();
    void OnComplete(BaseEffect& effect) { effects_.Remove(effect.UID); }

    OrderedMap<int, Own<BaseEffect>> effects_;
    OrderedMap<int, EffectData> rows_;
    bool read_ = false;
    Ref<SceneObject> worldRoot_, uiRoot_, lineRoot_;
};

}
