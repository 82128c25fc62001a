#pragma once
#include "engine/physics/ColliderPress.hpp"
#include "framework/resources/ResourcesInfo.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu {

// Brings gold to a player who can't afford anything: a carrier runs across the field until it is tapped. The first
// time, a finger points at it, and it brings twice as much.
class SupplyControl : public Component, public PressHandler {
public:
    // Sends a carrier if the player needs one.
    static void InitSupply();

    void OnCreated() override;
    void OnUpdate() override;
    void OnPress() override;

private:
    static void OnLoaded(Own<ResourcesInfo> carrier);
    void HidePointer();
    void FinishCarrier();

    static inline std::int64_t supply_ = 0; // gold
    Ref<SceneObject> end_;
    Ref<SceneObject> pointer_; // the battle screen's finger, while it points at this carrier
    bool isMoving_ = false;
    BOOST_DESCRIBE_CLASS(SupplyControl, (Component), (), (), ())
};

}
