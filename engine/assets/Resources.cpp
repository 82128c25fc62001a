#include "engine/assets/Resources.hpp"

namespace engine {
namespace {
Ref<Bundle> resources;
}

void OpenResources(const std::string& path) { resources = OpenBundleNow(path); }

Ref<Bundle> Resources() { return resources; }

}
