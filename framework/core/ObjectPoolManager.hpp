#pragma once
#include "framework/core/GameFrameModule.hpp"
#include "framework/core/ObjectPool.hpp"
#include <map>

namespace GameFramework {

// Holds the object pools by name and lets them release what hasn't been used for a while.
class ObjectPoolManager : public GameFrameModule {
public:
    // Throws GameFrameworkException if the name is taken.
    ObjectPool& CreatePool(const std::string& name);
    // Null if there is none.
    ObjectPool* FindPool(const std::string& name);
    void DestroyPool(const std::string& name) { pools_.erase(name); }

    int Priority() const override { return ModulePriority::ObjectPoolPriority; }
    void Init() override { FinishInit(); }
    void Start() override {}
    void Update(float elapseSeconds, float realElapseSeconds) override;
    void Shutdown() override;

private:
    std::map<std::string, ObjectPool> pools_;
};

}
