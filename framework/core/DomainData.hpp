#pragma once
#include "framework/core/UnSerialization.hpp"
#include <string>

namespace GameFramework {

// The domains that a service can have.
enum class DType { RD = 1, TD, RTD };

struct DomainConfig {
    std::string id, GN, BN, D, TD, RD; // GN: the game, BN: the service
};
BOOST_DESCRIBE_STRUCT(DomainConfig, (), (id, GN, BN, D, TD, RD))

// The test domains of the games' services.
struct DomainData : UnSerialization<DomainConfig> {
    // "" when there is none; the last matching row counts.
    std::string GetValue(const std::string& gameName, DType type, const std::string& businessName) const;
};
BOOST_DESCRIBE_STRUCT(DomainData, (UnSerialization<DomainConfig>), ())

}
