#pragma once
#include "engine/physics/ColliderPress.hpp"
#include "framework/resources/ResourcesInfo.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu {

// Brings gold to a player who can't buy anything: a carrier runs across the field until it is tapped. The first one is
// guided: a finger points at it, and it brings twice as much.
class SupplyControl : public Component, public PressHandler {
public:
    // Sends one if the player needs it.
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
    Ref<SceneObject> pointer_; // of the battle screen, while this one is guided
    bool isMoving_ = false;
    BOOST_DESCRIBE_CLASS(SupplyControl, (Component), (), (), ())
};

}
