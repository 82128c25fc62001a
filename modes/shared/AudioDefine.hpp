#pragma once
#include "framework/media/UIAudioManager.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu {

// Ids in the table of sounds.
struct AudioDefine {
    static constexpr int c_attack_move = 2001;
    static constexpr int c_attack_unmove = 2002;
    static constexpr int c_attack_unmove_bee = 2003;
    static constexpr int c_compound = 2004;
    static constexpr int ui_fail = 2101;
    static constexpr int ui_getGold = 2102;
    static constexpr int ui_openClose = 2103;
    static constexpr int ui_purchase = 2104;
    static constexpr int ui_returntable = 2105;
    static constexpr int ui_win = 2106;

    // Returns the id with which UIAudioManager stops it, or -1 if nothing plays.
    static int PlayAudio(int soundId, AudioCompositeType type = AudioCompositeType::Parallel);
};

}
