#pragma once
#include "engine/scene/SceneObject.hpp"
#include "framework/core/IControl.hpp"
#include <deque>
#include <unordered_map>

namespace GameFramework {

// Reuses copies of loaded templates, such as list cells and flying goods. NormalPool loads its templates by name.
//
//     TemplatePool::I().CreatePool(cell, 12);
//     Ref<SceneObject> row = TemplatePool::I().Spawn(cell, content);
//     TemplatePool::I().Recycle(row);
class TemplatePool : public ControlBase<TemplatePool> {
public:
    // Starts a pool for a template, with this many copies created in advance.
    void CreatePool(Ref<SceneObject> source, int count);

    // An active copy with this pose relative to the parent. Without a pool, it is simply a new copy.
    Ref<SceneObject> Spawn(Ref<SceneObject> source, Ref<SceneObject> parent = nullptr, Vec3 position = {},
                           Vec3 scale = Vec3(1), const Quat& rotation = Quat(1, 0, 0, 0));
    // Takes a copy back. If it isn't from a pool, it is destroyed.
    void Recycle(Ref<SceneObject> copy);

    void OnInit() override;
    void OnDispose() override;

private:
    void ForgetDestroyed();

    Ref<SceneObject> root_; // inactive; holds the free copies
    // By template. Copies that were destroyed meanwhile are skipped.
    std::unordered_map<Ref<SceneObject>, std::deque<Ref<SceneObject>>> free_;
    std::unordered_map<Ref<SceneObject>, Ref<SceneObject>> sources_; // the templates of the copies in use
    std::size_t nextCleaning_ = 0;
};

}
