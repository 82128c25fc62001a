#include "engine/app/Device.hpp"
#include "engine/data/Files.hpp"
#include "engine/data/Preferences.hpp"
#include <random>
#include <sys/utsname.h>

namespace engine {

std::string DeviceId() {
    constexpr const char* key = "DeviceId";
    std::string id = ThePreferences().GetText(key);
    if (!id.empty()) return id;
    std::random_device chance;
    for (int i = 0; i < 32; ++i) id += "0123456789abcdef"[chance() % 16];
    ThePreferences().Set(key, id);
    ThePreferences().Save();
    return id;
}

std::string DeviceModel() {
    constexpr const char* file = "/sys/devices/virtual/dmi/id/product_name";
    try {
        std::string name = FileExists(file) ? ReadTextFile(file) : "";
        return name.substr(0, name.find('\n'));
    } catch (const FileError&) {
        return {};
    }
}

std::string OperatingSystem() {
    utsname system{};
    if (uname(&system) != 0) return {};
    return std::string(system.sysname) + " " + system.release;
}

}
