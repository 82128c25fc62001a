#pragma once
#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>
#include <string>

namespace GameFramework {

// These numbers stand in tables and messages.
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
    // Which of the player's volumes counts.
    GameFramework::VoiceType VoiceType = GameFramework::VoiceType::Sound;
    // Heard the same everywhere, or from its place.
    AudioMode Atype = AudioMode::A2D;
    AudioActionType Ptype = AudioActionType::Once;
    int StartTime = 0, EndTime = 0; // seconds of the clip; 0: to its end
    float Vol = 0;                  // 0: full
    std::string ResPath;            // with its extension

    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(AudioData, (), (id, VoiceType, Atype, Ptype, StartTime, EndTime, Vol, ResPath))

}
