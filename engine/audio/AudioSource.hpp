#pragma once
#include "engine/audio/AudioClip.hpp"
#include "engine/scene/Component.hpp"

namespace engine {

// Plays a clip at the place of its object. It never starts by itself and stops when its object is switched off.
//
//     source->clip = horn;
//     source->volume = 0.5f;
//     source->Play();
//
// Its position follows the frames' unscaled time, with and without a sound device; it stands while the application is in
// the background.
class AudioSource : public Component {
public:
    // A clip whose bundle is gone cannot play.
    Ref<AudioClip> clip;
    // These may change while it plays.
    float volume = 1;
    bool mute = false, loop = false;
    // 0: equally loud everywhere; 1: from its place in the world, as the listener hears it.
    float spatialBlend = 0;
    float dopplerLevel = 1;
    // From -1, left, to 1, right, for a sound without place.
    float pan = 0;

    // From the position that was set; goes on after a pause, starts over when it plays or has ended.
    void Play();
    void Pause();
    void Resume();
    // Back to the start.
    void Stop();
    // Not while paused; false once a clip that does not loop has ended.
    bool IsPlaying() const;
    bool IsPaused() const { return state_ == State::Paused; }

    // In seconds. A loop starts again at 0; at its end a clip stays at its length.
    float Position() const;
    void SetPosition(float seconds);
    // 2 is twice as fast and an octave higher.
    float Pitch() const { return pitch_; }
    void SetPitch(float pitch);

    // Counts up with every jump of the position, for the sound device.
    int Version() const { return version_; }

    void OnDisabled() override { Stop(); }

private:
    enum class State { Stopped, Playing, Paused };
    void SetState(State state, double moment);
    double Moment() const;

    State state_ = State::Stopped;
    int version_ = 0;
    float pitch_ = 1;
    // The position at a moment of the sound clock.
    double position_ = 0;
    std::int64_t since_ = 0;

    BOOST_DESCRIBE_CLASS(AudioSource, (Component), (clip, volume, mute, loop, spatialBlend, dopplerLevel, pan), (), ())
};

// The ears: sounds with a place are heard from this object. Without one they are heard from the world's origin.
class AudioListener : public Component {
public:
    void OnEnabled() override;
    // The one that was switched on last; none without.
    static Ref<AudioListener> Current();

private:
    BOOST_DESCRIBE_CLASS(AudioListener, (Component), (), (), ())
};

}
