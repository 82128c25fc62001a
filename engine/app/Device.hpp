#pragma once
#include <string>

namespace engine {

// This device, for services that tell devices apart. The id is made by chance, once, and lies with the saved files.
std::string DeviceId();
// "" when unknown.
std::string DeviceModel();
std::string OperatingSystem(); // "Linux 6.1.0"

}
