#pragma once
#include "framework/core/GameFrameModule.hpp"
#include "framework/media/BaseEffect.hpp"

namespace GameFramework {

// Shows effects from the table "EffectConfig". Show returns an id for closing the effect. An id that isn't live, such
// as the 0 for an effect without a row, is ignored everywhere.
//
//     int glow = effects.Show(1010, &button->Node());
//     effects.Close(glow);
class EffectModule : public GameFrameModule {
public:
    // Stands for the layer "Top".
    static constexpr int TopLayer = -1;
    // Puts the effect one above the order of its canvas.
    static constexpr int OrderOfCanvas = -1;

    int Show(int id, Ref<SceneObject> parent = nullptr) { return Show(id, Vec3(), parent, TopLayer, OrderOfCanvas); }
    int Show(int id, Vec3 position, Ref<SceneObject> parent, int sortingLayerId, int order) {
        return Show(id, position, {}, parent, sortingLayerId, order);
    }
    int Show(int id, Vec3 position, Vec3 euler, Ref<SceneObject> parent, int sortingLayerId, int order) {
        return Show(id, position, euler, {}, 0, parent, sortingLayerId, order);
    }
    // Fly effects reach the target after this many seconds; line effects stretch from the parent to the target.
    int Show(int id, Vec3 position, Vec3 euler, Vec3 target, float seconds, Ref<SceneObject> parent, int sortingLayerId,
             int order);
    // The same, for callers that start and stop the effect themselves. Null if there is no such row.
    Own<BaseEffect> CreateEffect(int id, Vec3 position, Vec3 euler, Vec3 target, float seconds, Ref<SceneObject> parent,
                                 int sortingLayerId, int order);
    Own<BaseEffect> CreateEffect(int id, Ref<SceneObject> parent, int sortingLayerId) {
        return CreateEffect(id, {}, {}, {}, 0, parent, sortingLayerId, OrderOfCanvas);
    }
    void Close(int uid);
    void CloseAll();
    // Removes the effects that were placed in the scene without a parent.
    void ClearScene() { Destroy(std::exchange(worldRoot_, nullptr)); }
    Ref<BaseEffect> Get(int uid) const { return effects_.Get(uid); }
    double GetEffectDuration(int uid) const;

    // Loads the templates of scene effects, so that the first effect of each kind shows without delay.
    void PrepareSceneEffects();

    // Called on first use, unless you call it earlier.
    void ReadEffectData();
    void SetEffectData(OrderedMap<int, EffectData> rows);
    // Null, with an error in the log, if there is no such row.
    const EffectData* GetEffectDataById(int id) const;

    // Converts a point in the world to the rectangle that holds line effects.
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
