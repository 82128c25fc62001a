#pragma once
#include "engine/base/Math.hpp"
#include "engine/base/Value.hpp"
#include "game/base/Proj_vekt.hpp"
#include <optional>
#include <string>

namespace Proj_vekt {

enum class GoodsType;

// What a special level gives; the activity that starts one puts itself into Proj_tavriOverUI::SpecialLvAwardHandle.
class ISpecialLevelAwardHandle {
public:
    virtual ~ISpecialLevelAwardHandle() = default;

    struct AwardImg {
        std::string sprite, atlas;
    };
    virtual AwardImg GetAwardImg() = 0;
    int AwardItemId = -1; // of a soldier skin
    // None: no number is shown.
    virtual std::optional<int> GetAwardCount() = 0;
    // Of the picture
    Vec3 ImgScale = Vec3(1);
    // Called with the picture's node when the player takes the award, which flies from there.
    Callback<void(const Values&)> ClickAction;
    // A soldier skin is shown as a model, all else as a picture.
    virtual GoodsType GetCurSkinType() = 0;
};

}
