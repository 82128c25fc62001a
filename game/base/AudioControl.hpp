#pragma once
#include "framework/core/IControl.hpp"
#include "game/base/AudioDefine.hpp"
#include "game/base/Proj_vekt.hpp"
#include "game/base/tables/Constant.hpp"

namespace Proj_vekt {

// The player's two switches for sound, and the music that goes with the state of play.
class AudioControl : public ControlBase<AudioControl> {
public:
    // Both end what is heard at once; effects come back with the next one.
    bool IsMusicEffect() const;
    void SetMusicEffect(bool on);
    bool IsSoundEffect() const;
    void SetSoundEffect(bool on);

    void OnGamePlayState(Constant::PlayStateEnum state);

private:
    void PlayMusic(int id);

    int musicChanges_ = 0;
};

}
