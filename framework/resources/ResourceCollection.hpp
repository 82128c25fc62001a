#pragma once
#include "engine/scene/SceneObject.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// The groups of domains that builds are made for.
enum class DomainGroup { None, A, B, C, D, E };
BOOST_DESCRIBE_ENUM(DomainGroup, None, A, B, C, D, E)

// The templates that this build's domain group uses. Part of the built-in resource "ResourceCollection".
class ResourceCollection : public Component {
public:
    DomainGroup domainGroup = DomainGroup::A;
    Ref<SceneObject> Evaluate;                 // asks the player to rate the game
    Ref<SceneObject> LoginoutUIV, LoginoutUIH; // logging out, in portrait and landscape

private:
    BOOST_DESCRIBE_CLASS(ResourceCollection, (Component), (domainGroup, Evaluate, LoginoutUIV, LoginoutUIH), (), ())
};

}
