#pragma once
#include "engine/assets/Sprite.hpp"
#include "engine/scene/Component.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Finds the sprites of screens whose atlas is not loaded yet: by its name among the open bundles, else it loads the bundle.
// One of these stands beside GameStartEntry, which outlives the scenes.
class AtlasLoader : public Component {
public:
    static inline bool IsDisabled = false;
    // Off: an atlas that is not open counts as missing.
    bool isAutoLoaderAtlas = true;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    using Answer = Callback<void(Ref<Atlas>)>;
    void OnAtlasRequested(const std::string& tag, Answer callback);
    Ref<Atlas> FindLoadedAtlas(const std::string& bundleName, const std::string& atlasName) const;

    BOOST_DESCRIBE_CLASS(AtlasLoader, (Component), (isAutoLoaderAtlas), (), ())
};

}
