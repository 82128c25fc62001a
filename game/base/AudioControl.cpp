#include "game/base/AudioControl.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/TimeModule.hpp"
#include "framework/media/AudioManager.hpp"
#include "framework/media/UIAudioManager.hpp"
#include "framework/storage/GlobalData.hpp"
#include "game/base/PlayedLevel.hpp"

namespace Proj_vekt {
namespace {

// Volumes are stored as numbers; a switch is on at full volume.
constexpr float On = 0.99f;
constexpr auto Parallel = AudioCompositeType::Parallel;

}

bool AudioControl::IsMusicEffect() const { return GlobalData::MusicGameVolume > On; }
void AudioControl::SetMusicEffect(bool on) {
    AudioManager::Instance().SetMusicGameVolume(VoiceType::Music, on ? 1 : 0);
}
bool AudioControl::IsSoundEffect() const { return GlobalData::SoundGameVolume > On; }
void AudioControl::SetSoundEffect(bool on) {
    GlobalData::SoundGameVolume = on ? 1.0f : 0.0f;
    // Some effects are long: poison bubbles for as long as its cloud lasts.
    if (!on) UIAudioManager::Instance().StopParallelNode(VoiceType::Sound);
}

void AudioControl::PlayMusic(int id) {
    ++musicChanges_;
    UIAudioManager::Instance().StopParallelNode(VoiceType::Music);
    UIAudioManager::Instance().Play(Parallel, {id});
}

void AudioControl::OnGamePlayState(Constant::PlayStateEnum state) {
    using enum Constant::PlayStateEnum;
    UIAudioManager& audio = UIAudioManager::Instance();
    switch (state) {
    case StartUI: PlayMusic(AudioDefine::bgm); break;
    case Enter: audio.StopAll(); break;
    case StartPlay: PlayMusic(AudioDefine::levelBgm); break;
    case Running: audio.PauseParallerNode(false); break;
    case Pause: audio.PauseParallerNode(true); break;
    case Victory:
    case Defeat:
        // If the player leaves sooner, the next music is already playing.
        GameFrameEntry::GetModule<TimeModule>().AddEngineTimer(
            PlayedLevel::time_finish_delay, false, Action(this, [this, change = musicChanges_] {
                if (change == musicChanges_) UIAudioManager::Instance().StopParallelNode(VoiceType::Music);
            }));
        break;
    case Again: audio.StopParallelNode(VoiceType::All); break;
    default: break;
    }
}

}
