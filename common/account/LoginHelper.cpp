#include "common/account/LoginHelper.hpp"
#include "engine/app/Application.hpp"
#include "engine/app/Device.hpp"
#include "sdk/device/AppInfoManager.hpp"
#include "sdk/device/SDKToolManager.hpp"

namespace CommonGameModule::Login {

std::string LoginHelper::GetVersionName() { return AppInfoManager::Instance()->GetVersionName(); }
std::string LoginHelper::GetAppChannel() { return AppInfoManager::Instance()->GetAppChannel(); }
std::string LoginHelper::GetPackageName() { return AppInfoManager::Instance()->GetPackageName(); }
std::string LoginHelper::GetNetType() { return SDKToolManager::Instance()->GetNetworkTypeStatic(); }
std::string LoginHelper::GetDeviceModel() { return engine::DeviceModel(); }
std::string LoginHelper::GetOperatingSystem() { return engine::OperatingSystem(); }
std::string LoginHelper::GetPlatform() {
    return engine::Application::RunningPlatform() == engine::Platform::Android ? "Android" : "";
}
std::string LoginHelper::GetCountry() { return AppInfoManager::Instance()->GetOsCountryCode(); }
std::string LoginHelper::GetDeviceID() { return engine::DeviceId(); }

}
