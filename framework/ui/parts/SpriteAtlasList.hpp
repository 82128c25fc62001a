#pragma once
#include "engine/assets/Sprite.hpp"
#include "engine/scene/Component.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Loads these atlases together with its template.
class SpriteAtlasList : public Component {
public:
    std::vector<Ref<Atlas>> AtlasList;

private:
    BOOST_DESCRIBE_CLASS(SpriteAtlasList, (Component), (AtlasList), (), ())
};

}
