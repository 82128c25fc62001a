#pragma once
#include "framework/core/GameFramework.hpp"
#include <optional>

namespace GameFramework {

// The player's group in A/B tests, which the host application chooses.
enum class ABChannelType { NOAB = -1, channelA, channelB, channelC, channelD, channelE };
BOOST_DESCRIBE_ENUM(ABChannelType, NOAB, channelA, channelB, channelC, channelD, channelE)

// A row of the table from which each game chooses its procedure, the variant that a player gets: one for a platform's
// players without a test group, and one for each group from A to E.
struct ChannelConfig {
    int id = 0; // an EPlatformType
    int noAB = 0, channelA = 0, channelB = 0, channelC = 0, channelD = 0, channelE = 0;
    int UniqueID() const { return id; }

    // No value if the group doesn't exist.
    std::optional<int> ProcedureOf(ABChannelType group) const {
        const int columns[] = {noAB, channelA, channelB, channelC, channelD, channelE};
        auto column = static_cast<std::size_t>(static_cast<int>(group) + 1);
        return column < std::size(columns) ? std::optional(columns[column]) : std::nullopt;
    }
};
BOOST_DESCRIBE_STRUCT(ChannelConfig, (), (id, noAB, channelA, channelB, channelC, channelD, channelE))

}
