#pragma once
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

enum class IDFAState {
    NoIDFA,         // the device has no id for adverts
    NoOpenIDFA,     // tracking is not allowed
    NoReceiveAward, // it is, and the reward waits
    ReceiveAward,   // the player has had the reward; that stays
};
BOOST_DESCRIBE_ENUM(IDFAState, NoIDFA, NoOpenIDFA, NoReceiveAward, ReceiveAward)

// Rewards the player once for allowing adverts to track the device. A game that offers this shows an entry with an
// IDFAMono while RefreshIDFAEnterState says so.
struct IDFAHelper {
    static inline bool entryVisible = false; // the last answer of RefreshIDFAEnterState
    static inline IDFAState currentState = IDFAState::NoIDFA;

    // The online value "IDFA_Game_" with the game's name must be "1".
    static bool RefreshIDFAEnterState();
    static IDFAState RefreshState();
    // Asks for the permission, or opens the settings where a refused one can be changed.
    static void OnEnterClick();
    static void MarkTrackingOpen();
    static void TakeReward();
    static void ReportOnce(const std::string& what);
};

}
