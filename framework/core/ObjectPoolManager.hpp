#pragma once
#include "framework/core/GameFrameModule.hpp"
#include "framework/core/ObjectPool.hpp"
#include <map>

namespace GameFramework {

// Holds the object pools by name and lets them drop what nobody has used for long.
class ObjectPoolManager : public GameFrameModule {
public:
    // Raises GameFrameworkException when there is one of this name.
    ObjectPool& CreatePool(const std::string& name);
    // Null when there is none.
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
