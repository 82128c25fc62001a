#pragma once
#include "engine/audio/AudioClip.hpp"
#include "engine/scene/Component.hpp"

namespace engine {

// Plays a clip at the place of its object. It never starts by itself, and stops when its object is switched off.
//
//     source->clip = horn;
//     source->volume = 0.5f;
//     source->Play();
//
// Its position follows the frames' unscaled time, with or without a sound device, and stands still while the
// application is in the background.
class AudioSource : public Component {
public:
    // A clip whose bundle is gone cannot play.
    Ref<AudioClip> clip;
    // These may change while it plays.
    float volume = 1;
    bool mute = false, loop = false;
    // 0: equally loud everywhere; 1: heard from its place in the world.
    float spatialBlend = 0;
    float dopplerLevel = 1;
    // From -1 (left) to 1 (right), for a sound without a place in the world.
    float pan = 0;

    // Starts at the position that was set, or goes on after a pause. Starts over if it is playing or has ended.
    void Play();
    void Pause();
    void Resume();
    // Also goes back to the start.
    void Stop();
    // False while paused, and once a clip that doesn't loop has ended.
    bool IsPlaying() const;
    bool IsPaused() const { return state_ == State::Paused; }

    // In seconds. A loop starts again at 0; any other clip stays at its length when it ends.
    float Position() const;
    void SetPosition(float seconds);
    // 2 is twice as fast and an octave higher.
    float Pitch() const { return pitch_; }
    void SetPitch(float pitch);

    // Goes up with every change of state, position or pitch, for the sound device.
    int Version() const { return version_; }

    void OnDisabled() override { Stop(); }

private:
    enum class State { Stopped, Playing, Paused };
    void SetState(State state, double moment);
    double Moment() const;

    State state_ = State::Stopped;
    int version_ = 0;
    float pitch_ = 1;
    // The position when the sound clock showed since_.
    double position_ = 0;
    std::int64_t since_ = 0;

    BOOST_DESCRIBE_CLASS(AudioSource, (Component), (clip, volume, mute, loop, spatialBlend, dopplerLevel, pan), (), ())
};

// The ears: sounds with a place are heard from this object, or from the world's origin if there is no listener.
class AudioListener : public Component {
public:
    void OnEnabled() override;
    // The one that was switched on last; null if there is none.
    static Ref<AudioListener> Current();

private:
    BOOST_DESCRIBE_CLASS(AudioListener, (Component), (), (), ())
};

}
