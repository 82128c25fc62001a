#pragma once
#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>
#include <optional>
#include <string>

namespace GameFramework {

// The groups of domains that builds are made for.
enum class DomainGroup { None, A, B, C, D, E };
BOOST_DESCRIBE_ENUM(DomainGroup, None, A, B, C, D, E)

// Which built-in templates the group of this build shows. Comes with the program as "ResourceCollection".
struct ResourceCollection {
    DomainGroup domainGroup = DomainGroup::A;
    std::string Evaluate;                 // the request to rate the game
    std::string LoginoutUIV, LoginoutUIH; // logging out, in portrait and landscape

    static std::optional<ResourceCollection> Load();
};
BOOST_DESCRIBE_STRUCT(ResourceCollection, (), (domainGroup, Evaluate, LoginoutUIV, LoginoutUIH))

}
