#pragma once
#include "framework/core/GameFrameModule.hpp"
#include "framework/core/IControl.hpp"

namespace GameFramework {

// Holds the controls of the running game. They are initialised, updated and disposed in the order of registration,
// after all other modules of the frame. A control registered twice is called twice.
class ReruRizaLogicModule : public GameFrameModule {
public:
    // Throws if called from a control's Updata or OnDispose.
    void RegisterLogicCtr(IControl& control);
    // Call this once the game's configuration is read. Creates its data managers, then starts its controls, including
    // those registered meanwhile.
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
