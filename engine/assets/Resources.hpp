#pragma once
#include "engine/assets/Bundle.hpp"

namespace engine {

// The assets that come with the program and are there from the start, before any bundle: "UI/ConfirmUI",
// "Materials/UIGray". Their sources are in content/resources.
void OpenResources(const std::string& path);

Ref<Bundle> Resources();
// Loads it at once; none if there is no such asset.
template<class T = Object>
Ref<T> LoadResource(std::string_view path) {
    Ref<Bundle> resources = Resources();
    return resources ? resources->Load<T>(path) : nullptr;
}

}
