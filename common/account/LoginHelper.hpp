#pragma once
#include "common/account/LoginTypes.hpp"

namespace CommonGameModule::Login {

// What the account service is told about the device and the application.
struct LoginHelper {
    static const std::string& GetAppVersion() { return appVersion_; }
    static void SetAppVersion(const std::string& version) {
        if (!version.empty()) appVersion_ = version;
    }
    static std::string GetVersionName();
    static std::string GetAppChannel();
    static std::string GetPackageName();

    static std::string GetNetType();
    static std::string GetDeviceModel();
    static std::string GetOperatingSystem();
    static std::string GetPlatform(); // "" except on Android
    static std::string GetCountry();
    static std::string GetDeviceID();
    static OSType GetOSType() { return OSType::Android; }

private:
    static inline std::string appVersion_ = "1.15.0";
};

}
