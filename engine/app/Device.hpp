#pragma once
#include <string>

namespace engine {

// This device, for services that tell devices apart. The id is random, created once, and stored with the saves.
std::string DeviceId();
// "" when unknown.
std::string DeviceModel();
std::string OperatingSystem(); // "Linux 6.1.0"

}
