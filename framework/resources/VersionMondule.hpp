#pragma once
#include "engine/time/Routine.hpp"
#include "framework/core/GameFrameModule.hpp"
#include "framework/core/GameInfo.hpp"
#include "framework/resources/BundleServices.hpp"

namespace GameFramework {

// Finds out which bundles the running game has, before anything is loaded. Without a readable list the game can't start
// (see FailStart).
class VersionMondule : public GameFrameModule {
public:
    std::shared_ptr<IBundleServices> BundleServices;

    int Priority() const override { return ModulePriority::VersionMondule; }
    void Init() override;
    void Start() override {}
    void Update(float elapseSeconds, float realElapseSeconds) override {}
    void Shutdown() override { IsInit = false; }

private:
    Routine Prepare();
    Routine ReadAssetPack(GPAssetPackType type);
    Routine ReadStreamingList();

    // By game and for the whole run, so that a restarted game already has its list.
    static inline OrderedMap<std::string, std::shared_ptr<IBundleServices>> servicesByGame_;
};

}
