#pragma once
#include "engine/base/Math.hpp"
#include "engine/base/Value.hpp"
#include "game/base/Proj_vekt.hpp"
#include <optional>
#include <string>

namespace Proj_vekt {

enum class GoodsType;

// The award of a special level. The activity that starts the level sets itself as
// Proj_tavriOverUI::SpecialLvAwardHandle.
class ISpecialLevelAwardHandle {
public:
    virtual ~ISpecialLevelAwardHandle() = default;

    struct AwardImg {
        std::string sprite, atlas;
    };
    virtual AwardImg GetAwardImg() = 0;
    int AwardItemId = -1; // of a soldier skin
    // With nullopt, no number is shown.
    virtual std::optional<int> GetAwardCount() = 0;
    Vec3 ImgScale = Vec3(1);
    // Called with the picture's node when the player takes the award, which flies from there.
    Callback<void(const Values&)> ClickAction;
    // A soldier skin is shown as a model, everything else as a picture.
    virtual GoodsType GetCurSkinType() = 0;
};

}
