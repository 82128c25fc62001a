#include "framework/media/AudioAction.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/HostServices.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/media/AudioManager.hpp"
#include "framework/resources/AudioClipLoader.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/ui/UpdateManager.hpp"

namespace GameFramework {
namespace {

constexpr float FadeSeconds = 1;

const char* SourceName(AudioActionType type) {
    switch (type) {
    case AudioActionType::Loop: return "loop_";
    case AudioActionType::Fade: return "fade_";
    case AudioActionType::LoopFade: return "loopFade_";
    default: return "once_";
    }
}

float SettingOf(VoiceType voice) {
    switch (voice) {
    case VoiceType::Music: return GlobalData::MusicGameVolume;
    case VoiceType::Sound: return GlobalData::SoundGameVolume;
    default: return 1;
    }
}

// The rows of the sounds that started in this frame.
std::vector<int>& BegunNow() {
    static std::vector<int> rows;
    static std::uint64_t frame = 0;
    if (std::exchange(frame, Time().FrameCount()) != Time().FrameCount()) rows.clear();
    return rows;
}

}

AudioAction::AudioAction(const AudioData& data, Ref<SceneObject> parent, Handlers handlers)
    : data_(data), parent_(parent), handlers_(std::move(handlers)) {}

void AudioAction::Play() {
    // A loaded clip plays at once, so that a tap clicks right under the finger.
    Ref<AudioClip> ready = parent_ ? AudioClipLoader::TakeLoadedClip(data_.ResPath) : nullptr;
    if (ready) return StartSource(ready);
    state_ = State::Loading;
    UpdateManager::Instance()->StartRoutine(Load());
}

Routine AudioAction::Load() {
    Result<Ref<AudioClip>> loading = AudioClipLoader::LoadAudioClip(data_.ResPath);
    Ref<AudioClip> clip = co_await loading;
    if (state_ == State::Ended || !parent_) {
        if (clip) AudioClipLoader::UnLoadAudioClip(data_.ResPath);
        co_return End(false);
    }
    if (clip) co_return StartSource(clip);
    PlayOnHost();
    End(false);
}

void AudioAction::StartSource(Ref<AudioClip> clip) {
    // The setting may have changed while the clip was loading.
    setting_ = SettingOf(data_.VoiceType);
    source_ = AudioClipLoader::CreateAudioSource(parent_, SourceName(data_.Ptype) + std::to_string(GetAudioGuid()));
    source_->clip = clip;
    source_->loop = Loops();
    source_->spatialBlend = data_.Atype == AudioMode::A2D ? 0 : 1;
    if (data_.Atype == AudioMode::A3D) source_->dopplerLevel = 0;
    source_->SetPosition(static_cast<float>(data_.StartTime));
    state_ = State::Playing;
    // Equal sounds that start together would add up to a bang, so only one is heard.
    const bool isDouble = data_.Ptype == AudioActionType::Once && std::ranges::count(BegunNow(), data_.id) > 0;
    if (isDouble) {
        fade_ = 0;
    } else if (!paused_) {
        BegunNow().push_back(data_.id);
        hostSound_ = PlayOnHost();
    }
    if (Fades()) StartFade(true);
    ApplyVolume();
    source_->Play();
    if (paused_) source_->Pause();
    MsgDispatcher::AddEventListener(GlobalEventType::GlobalVolumeChange, {this, &AudioAction::OnGlobalVolumeChange});
    updateId_ = UpdateManager::AddHandle({this, &AudioAction::Update});
    handlers_.started(*this);
}

// The host's player responds faster; the source then runs silently, to keep the time. Returns 0 if the host doesn't
// play the sound.
int AudioAction::PlayOnHost() const {
    if (data_.Ptype != AudioActionType::Once) return 0;
    std::string path = AudioManager::Instance().GetAndroidAudioID(data_.id);
    if (path.empty()) return 0;
    // An earlier volume change was for the sounds playing then; this sound brings its own volume. A silent one leaves
    // the setting alone, because longer sounds may still be playing.
    const float setting = SettingOf(data_.VoiceType);
    if (setting > 0) Host().SetEffectsVolume(1);
    return Host().PlayEffect(path, false, 1, 0, RowVolume() * setting);
}

void AudioAction::ApplyVolume() { source_->volume = hostSound_ != 0 ? 0 : RowVolume() * setting_ * fade_; }

void AudioAction::OnGlobalVolumeChange(const Values& args) {
    if (args.size() < 2 || !source_) return;
    float volume = args[1].ToFloat();
    if (hostSound_ != 0) Host().SetEffectsVolume(RowVolume() * volume);
    if (args[0].Is<GameFramework::VoiceType>() && args[0].As<GameFramework::VoiceType>() == data_.VoiceType)
        setting_ = volume;
    ApplyVolume();
}

void AudioAction::Pause(bool pause) {
    paused_ = pause;
    if (source_) pause ? source_->Pause() : source_->Resume();
}

void AudioAction::StartFade(bool in) {
    fadesIn_ = in;
    fadeTime_ = 0;
    fadeFrom_ = in ? 0 : fade_;
    if (in) fade_ = 0;
}

void AudioAction::UpdateFade() {
    fadeTime_ = std::min(fadeTime_ + Time().UnscaledDeltaTime(), FadeSeconds);
    float part = fadeTime_ / FadeSeconds;
    fade_ = fadesIn_ ? part : fadeFrom_ * (1 - part);
    if (fadesIn_ || fadeTime_ < FadeSeconds) return;
    if (state_ == State::FadingOut) return End(true);
    if (data_.EndTime > 0) source_->SetPosition(static_cast<float>(data_.StartTime));
    state_ = State::Playing;
    StartFade(true);
}

bool AudioAction::HasPlayedOut() const {
    float length = source_->clip ? source_->clip->Length() : 0;
    float end = data_.EndTime > 0 ? std::min(static_cast<float>(data_.EndTime), length) : length;
    if (!source_->IsPlaying()) return !paused_;
    return (data_.EndTime > 0 || Fades()) && source_->Position() >= end - (Fades() ? FadeSeconds : 0);
}

void AudioAction::Update() {
    if (!source_) return End(false);
    if (Fades()) UpdateFade();
    if (state_ == State::Ended) return;
    if (state_ == State::Playing && data_.Ptype != AudioActionType::Loop && HasPlayedOut()) {
        if (data_.Ptype == AudioActionType::LoopFade) {
            state_ = State::Turning;
            StartFade(false);
        } else {
            Stop();
        }
    }
    if (source_) ApplyVolume();
}

void AudioAction::Stop() {
    if (state_ == State::Playing && Fades() && source_ && source_->IsPlaying()) {
        state_ = State::FadingOut;
        StartFade(false);
    } else {
        End(state_ == State::Playing);
    }
}

void AudioAction::End(bool heardOut) {
    if (std::exchange(state_, State::Ended) == State::Ended) return;
    std::erase(BegunNow(), data_.id);
    // The owner may release this object in the handler.
    Own<AudioAction> self(this);
    if (updateId_ != 0) {
        UpdateManager::RemoveHandleById(updateId_);
        MsgDispatcher::RemoveEventListener(GlobalEventType::GlobalVolumeChange,
                                           {this, &AudioAction::OnGlobalVolumeChange});
        AudioClipLoader::UnLoadAudioClip(data_.ResPath);
    }
    if (hostSound_ != 0) Host().StopEffect(hostSound_);
    AudioClipLoader::DestroyAudioSource(source_);
    source_ = nullptr;
    handlers_.ended(*this, heardOut);
}

}
