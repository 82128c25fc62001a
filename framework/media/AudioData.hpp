#pragma once
#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>
#include <string>

namespace GameFramework {

// Tables and messages contain these numbers.
enum class VoiceType { All = 0, Music = 1, Sound = 2 };
enum class AudioActionType { Once = 1, Loop = 2, Fade = 3, LoopFade = 4 };
enum class AudioMode { A2D = 1, A3D = 2 };
enum class AudioCompositeType { Parallel = 1, Sequence = 2, Single = 3 };
BOOST_DESCRIBE_ENUM(VoiceType, All, Music, Sound)
BOOST_DESCRIBE_ENUM(AudioActionType, Once, Loop, Fade, LoopFade)
BOOST_DESCRIBE_ENUM(AudioMode, A2D, A3D)

// A row of the table "AudioConfig".
struct AudioData {
    int id = 0;
    // Which of the player's volume settings applies.
    GameFramework::VoiceType VoiceType = GameFramework::VoiceType::Sound;
    // Whether it sounds the same everywhere or comes from its place.
    AudioMode Atype = AudioMode::A2D;
    AudioActionType Ptype = AudioActionType::Once;
    int StartTime = 0, EndTime = 0; // seconds in the clip; EndTime 0: to its end
    float Vol = 0;                  // of this sound, up to 1; 0: full volume
    std::string ResPath;            // with its extension

    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(AudioData, (), (id, VoiceType, Atype, Ptype, StartTime, EndTime, Vol, ResPath))

}
