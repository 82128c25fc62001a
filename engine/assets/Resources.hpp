#pragma once
#include "engine/assets/Bundle.hpp"

namespace engine {

// What comes with the program and is there from the start, before any bundle: "UI/ConfirmUI", "Materials/UIGray". The
// sources stand in content/resources.
void OpenResources(const std::string& path);

Ref<Bundle> Resources();
// At once; none when there is no such thing.
template<class T = Object>
Ref<T> LoadResource(std::string_view path) {
    Ref<Bundle> resources = Resources();
    return resources ? resources->Load<T>(path) : nullptr;
}

}
