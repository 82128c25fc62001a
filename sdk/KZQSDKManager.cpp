#include "sdk/KZQSDKManager.hpp"
#include "engine/base/Log.hpp"
#include "framework/core/KeptComponent.hpp"

namespace GameFramework {

using namespace engine;

Ref<KZQSDKManager> KZQSDKManager::Instance() { return KeptComponent<KZQSDKManager>("KZQSDKManager"); }

void KZQSDKManager::InitSDK() { Log("初始化SDK"); }

void KZQSDKManager::Shutdown() { Destroy(Ref(&Instance()->Node())); }

bool KZQSDKManager::GetSDKOpenFunctionState(SDKOpenFunction, bool) { return false; }
void KZQSDKManager::BindFunctionBtn(SDKOpenFunction, const std::vector<Ref<Button>>&) {}
void KZQSDKManager::ReshsdkFunctionBtnState(SDKOpenFunction) {}
void KZQSDKManager::CheckVideoIsReady() {}
void KZQSDKManager::ChangeVideoBtnState(bool) {}
void KZQSDKManager::OnUpdate() {}
void KZQSDKManager::onBackPressedCallback(std::string) {}
void KZQSDKManager::showReruRiza(std::string) {}
void KZQSDKManager::notifyScreenSizeChanged(std::string) {}
void KZQSDKManager::applicationWillResignActive() {}

}
