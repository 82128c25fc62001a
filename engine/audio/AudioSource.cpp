#include "engine/audio/AudioSource.hpp"
#include <cmath>

namespace engine {

double AudioSource::Moment() const {
    const double length = clip ? clip->Length() : 0;
    if (state_ != State::Playing) return position_;
    const double moment = position_ + static_cast<double>(SoundNow() - since_) * 1e-9 * pitch_;
    if (moment < length || length <= 0) return std::min(moment, length);
    return loop ? std::fmod(moment, length) : length;
}

void AudioSource::SetState(State state, double moment) {
    state_ = state;
    position_ = moment;
    since_ = SoundNow();
    ++version_;
}

bool AudioSource::IsPlaying() const { return state_ == State::Playing && clip && (loop || Moment() < clip->Length()); }

void AudioSource::Play() {
    if (!clip || !Active()) return;
    const bool anew = state_ == State::Playing || Moment() >= clip->Length();
    SetState(State::Playing, anew ? 0 : Moment());
    AddVoice(*this);
}

void AudioSource::Pause() {
    if (IsPlaying()) SetState(State::Paused, Moment());
}

void AudioSource::Resume() {
    if (state_ == State::Paused) Play();
}

void AudioSource::Stop() { SetState(State::Stopped, 0); }

float AudioSource::Position() const { return static_cast<float>(Moment()); }

void AudioSource::SetPosition(float seconds) {
    SetState(state_, std::clamp(seconds, 0.0f, clip ? clip->Length() : seconds));
}

void AudioSource::SetPitch(float pitch) {
    SetState(state_, Moment());
    pitch_ = std::max(pitch, 0.01f);
}

namespace {
Ref<AudioListener> currentListener;
}

void AudioListener::OnEnabled() { currentListener = this; }
Ref<AudioListener> AudioListener::Current() { return currentListener; }

}
