#pragma once
#include "framework/core/GameFrameModule.hpp"
#include "framework/core/IControl.hpp"

namespace GameFramework {

// Holds the controls of the running game. They are initialised, updated and disposed in the order of registration, after
// all services of the frame. One that is registered twice is called twice.
class ReruRizaLogicModule : public GameFrameModule {
public:
    // Raises Error within a control's Updata and OnDispose.
    void RegisterLogicCtr(IControl& control);
    // Once the game's configuration is read: makes its data managers, then starts its controls, also those that are
    // registered meanwhile.
    void InitCtrl();

    int Priority() const override { return ModulePriority::GameModuleLogicModule; }
    void Init() override;
    void Start() override {}
    void Update(float elapseSeconds, float realElapseSeconds) override;
    void Shutdown() override;

private:
    template<class Call>
    void ForEach(const Call& call);
    std::vector<IControl*> controls_;
    bool walking_ = false;
};

}
