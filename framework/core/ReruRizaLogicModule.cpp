#include "framework/core/ReruRizaLogicModule.hpp"
#include "framework/storage/DataManagerPool.hpp"

namespace GameFramework {

void ReruRizaLogicModule::RegisterLogicCtr(IControl& control) { controls_.push_back(&control); }

void ReruRizaLogicModule::InitCtrl() {
    DataManagerPool::Instance().OnInit();
    for (std::size_t i = 0; i < controls_.size(); ++i) controls_[i]->OnInit();
}

void ReruRizaLogicModule::Init() {
    controls_.clear();
    FinishInit();
}

template<class Call>
void ReruRizaLogicModule::ForEach(const Call& call) {
    for (std::size_t i = 0, count = controls_.size(); i < count; ++i) {
        call(*controls_[i]);
        if (controls_.size() != count) throw Error("A control was registered while the controls were running");
    }
}

void ReruRizaLogicModule::Update(float elapseSeconds, float realElapseSeconds) {
    ForEach([&](IControl& control) { control.Updata(elapseSeconds, realElapseSeconds); });
}

void ReruRizaLogicModule::Shutdown() {
    DataManagerPool::Instance().OnRelease();
    ForEach([](IControl& control) { control.OnDispose(); });
    for (IControl* control : std::exchange(controls_, {})) control->Drop();
}

}
