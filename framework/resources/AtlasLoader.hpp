#pragma once
#include "engine/assets/Sprite.hpp"
#include "engine/scene/Component.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Finds the atlas for sprites on screens if it isn't loaded yet: by name among the open bundles, otherwise by loading
// its bundle. Sits on the same object as GameStartEntry, which outlives the scenes.
class AtlasLoader : public Component {
public:
    static inline bool IsDisabled = false;
    // If off, an atlas that isn't open counts as missing.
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
