#pragma once
#include "engine/assets/Sprite.hpp"
#include "engine/time/Routine.hpp"
#include "engine/ui/Image.hpp"
#include "framework/core/IControl.hpp"
#include "game/base/save/UserInfoManager.hpp"

namespace Proj_vekt {

// The portraits and frames that the player can choose from. They are loaded at the start.
class UserInfoControl : public ControlBase<UserInfoControl> {
public:
    // Number 1 comes first; a picture that is missing is none.
    std::vector<Ref<Sprite>> headportSprites;
    // As they look unlocked or locked; the name of a locked one's picture ends with "c".
    std::vector<Ref<Sprite>> hdBoxSprites;
    int headportSpriteCount() const { return static_cast<int>(headportSprites.size()); }
    int hdBoxSpriteCount() const { return static_cast<int>(hdBoxSprites.size()); }
    // Of a player in the arena, by ArenaPlayerData::p. The image stays as it is while there is no such portrait.
    void ShowPortrait(Ref<Image> image, int portrait) const;
    // The atlases "HeadportUI" and "HeadportBoxUI" have several looks of each number, such as "b".
    static std::string PictureName(int number, std::string_view look);
    // Both lists are complete.
    bool InitOver() const { return initOver_; }

    void OnInit() override;

private:
    Routine LoadProfileSprites();

    Ref<UserInfoManager> manager_;
    bool initOver_ = false;
};

}
