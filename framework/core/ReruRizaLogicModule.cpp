#include "framework/core/ReruRizaLogicModule.hpp"
#include "engine/base/Guarded.hpp"
#include "engine/base/TypeName.hpp"
#include "framework/storage/DataManagerPool.hpp"

namespace GameFramework {

void ReruRizaLogicModule::RegisterLogicCtr(IControl& control) {
    if (walking_) throw Error("A control was registered while the controls were running");
    controls_.push_back(&control);
}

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
    struct Walk {
        bool& walking;
        explicit Walk(bool& walking) : walking(walking) { walking = true; }
        Walk(const Walk&) = delete;
        ~Walk() { walking = false; }
    } walk(walking_);
    for (IControl* control : controls_) call(*control);
}

void ReruRizaLogicModule::Update(float elapseSeconds, float realElapseSeconds) {
    ForEach([&](IControl& control) { control.Updata(elapseSeconds, realElapseSeconds); });
}

void ReruRizaLogicModule::Shutdown() {
    DataManagerPool::Instance().OnRelease();
    ForEach([](IControl& control) {
        control.StopListening();
        Guarded("OnDispose of " + TypeName(typeid(control)), [&] { control.OnDispose(); });
    });
    for (IControl* control : std::exchange(controls_, {})) control->Drop();
}

}
