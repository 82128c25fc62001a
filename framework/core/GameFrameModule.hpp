#pragma once
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// A service of the framework, of which there is one. GameFrameEntry creates, drives and ends it; the class is found by
// its type and has to live in namespace GameFramework or below.
//
//     class TimeModule : public GameFrameModule { ... };
//     GameFrameEntry::GetModule<TimeModule>().GetNowTime();
class GameFrameModule : public Object {
public:
    // Set by Init once it is complete, cleared by Shutdown.
    bool IsInit = false;
    Action InitCallback;

    // Higher ones are updated earlier and shut down later.
    virtual int Priority() const { return 0; }
    // Calls FinishInit when done, at once or frames later.
    virtual void Init() = 0;
    virtual void Start() = 0;
    // In seconds; the first follows the time scale.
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
