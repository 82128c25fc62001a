#pragma once
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// A service of the framework, with a single instance. GameFrameEntry creates, updates and ends it, and finds it by its
// class, which has to be in namespace GameFramework or below.
//
//     class TimeModule : public GameFrameModule { ... };
//     GameFrameEntry::GetModule<TimeModule>().GetNowTime();
class GameFrameModule : public Object {
public:
    // Set once Init is complete, cleared by Shutdown.
    bool IsInit = false;
    Action InitCallback;

    // Modules with a higher priority are updated earlier and shut down later.
    virtual int Priority() const { return 0; }
    // Has to call FinishInit when done, at once or frames later.
    virtual void Init() = 0;
    virtual void Start() = 0;
    // In seconds; the first value follows the time scale.
    virtual void Update(float elapseSeconds, float realElapseSeconds) = 0;
    virtual void LateUpdate() {}
    virtual void Shutdown() = 0;

protected:
    void FinishInit() {
        IsInit = true;
        InitCallback();
    }
};

struct ModulePriority {
    enum {
        DebuggerPriority = 10,
        DataMondule = 11,
        GameModuleLogicModule = 12,
        SoundMondule = 13,
        EffectModule = 20,
        RedDotModule = 25,
        LangModule = 30,
        UIModule = 40,
        GameDataMondule = 50,
        TimeModule = 60,
        ObjectPoolPriority = 70,
        FsmPriority = 80,
        ProcedurePriority = 90,
        PreLoadPriority = 100,
        ConfigModule = 110,
        AssetbundleModule = 120,
        VersionMondule = 130,
    };
};

}
