#pragma once
#include "framework/core/IControl.hpp"
#include "game/base/AudioDefine.hpp"
#include "game/base/Proj_vekt.hpp"
#include "game/base/tables/Constant.hpp"

namespace Proj_vekt {

// The player's switches for music and sound effects, and the music for each state of play.
class AudioControl : public ControlBase<AudioControl> {
public:
    // Switching off silences everything at once. Switched on again, sound effects return with the next one played.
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
