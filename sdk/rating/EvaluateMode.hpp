#pragma once

namespace GameFramework {

// How the player is asked to rate the game. The online value "pingjia2020" chooses: "1" old, "2.5" new2Point5, and so on.
enum class EvaluateMode {
    Close,
    old,         // like it, dislike it, or later
    new2Point4,  // stars; 4 or more lead to the store
    new2Point5,  // stars; only 5 lead there
    new2Point51, // yes or no
    new3Point4,  // with a reward, see IDriveEvaluateProcedure
    new3Point5,
    new2Point1, // stars; any number leads to the store
};

}
