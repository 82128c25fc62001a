#pragma once
#include "engine/assets/Sprite.hpp"
#include "engine/time/Routine.hpp"
#include "engine/ui/Image.hpp"
#include "framework/core/IControl.hpp"
#include "game/base/save/UserInfoManager.hpp"

namespace Proj_vekt {

// The portraits and frames that the player can choose from, as many as the atlases "HeadportUI" and "HeadportBoxUI"
// have. They load at startup.
class UserInfoControl : public ControlBase<UserInfoControl> {
public:
    // Starts with number 1. A missing picture is null.
    std::vector<Ref<Sprite>> headportSprites;
    // Each looks unlocked or locked; the names of locked pictures end with "c".
    std::vector<Ref<Sprite>> hdBoxSprites;
    int headportSpriteCount() const { return static_cast<int>(headportSprites.size()); }
    int hdBoxSpriteCount() const { return static_cast<int>(hdBoxSprites.size()); }
    // Shows the portrait of a player in the arena, by ArenaPlayerData::p. The image stays as it is if there is no such
    // portrait.
    void ShowPortrait(Ref<Image> image, int portrait) const;
    // The atlases have several looks for each number, such as "b".
    static std::string PictureName(int number, std::string_view look);
    // Whether both lists are complete.
    bool InitOver() const { return initOver_; }

    void OnInit() override;

private:
    Routine LoadProfileSprites();

    Ref<UserInfoManager> manager_;
    bool initOver_ = false;
};

}
