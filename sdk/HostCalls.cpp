#include "sdk/HostCalls.hpp"
#include "engine/scene/World.hpp"
#include "framework/storage/AppSetting.hpp"

namespace GameFramework {
namespace {

HostApplication* application = nullptr;

}

void SetHostApplication(HostApplication* host) { application = host; }
HostApplication* CurrentHostApplication() { return application; }
bool HostAnswers() { return application && !AppSetting::IsIgnoreSDK; }

void HostAnswer(std::string callback, std::string text) {
    engine::TheWorld().SendMessage("KZQSDKManager", std::move(callback), std::move(text));
}

Value HostClass::Call(std::string_view method, const Values& arguments) const {
    return HostAnswers() ? application->Call(name_, method, arguments) : Value();
}

}
