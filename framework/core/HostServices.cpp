#include "framework/core/HostServices.hpp"

namespace GameFramework {
namespace {

HostServices nobody;
HostServices* host = &nobody;

}

HostServices& Host() { return *host; }
void SetHost(HostServices* newHost) { host = newHost ? newHost : &nobody; }

}
