#pragma once
#include "framework/core/UnSerialization.hpp"
#include <string>

namespace GameFramework {

// The kinds of domains a service can have.
enum class DType { RD = 1, TD, RTD };

struct DomainConfig {
    std::string id, GN, BN, D, TD, RD; // GN: the game, BN: the service
};
BOOST_DESCRIBE_STRUCT(DomainConfig, (), (id, GN, BN, D, TD, RD))

// The test domains of the games' services.
struct DomainData : UnSerialization<DomainConfig> {
    // "" if there is none. If several rows match, the last one counts.
    std::string GetValue(const std::string& gameName, DType type, const std::string& businessName) const;
};
BOOST_DESCRIBE_STRUCT(DomainData, (UnSerialization<DomainConfig>), ())

}
