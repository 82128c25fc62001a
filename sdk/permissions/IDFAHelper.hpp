#pragma once
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

enum class IDFAState {
    NoIDFA,         // the device has no id for adverts
    NoOpenIDFA,     // tracking is not allowed
    NoReceiveAward, // tracking is allowed, and the reward is waiting
    ReceiveAward,   // the player has taken the reward; this is final
};
BOOST_DESCRIBE_ENUM(IDFAState, NoIDFA, NoOpenIDFA, NoReceiveAward, ReceiveAward)

// Rewards the player once for allowing adverts to track the device. A game that offers this shows an entry with an
// IDFAMono while RefreshIDFAEnterState returns true.
struct IDFAHelper {
    static inline bool entryVisible = false; // the last answer of RefreshIDFAEnterState
    static inline IDFAState currentState = IDFAState::NoIDFA;

    // Needs the online value "IDFA_Game_" plus the game's name to be "1".
    static bool RefreshIDFAEnterState();
    static IDFAState RefreshState();
    // Asks for permission, or opens the settings if the player has refused before.
    static void OnEnterClick();
    static void MarkTrackingOpen();
    static void TakeReward();
    static void ReportOnce(const std::string& what);
};

}
