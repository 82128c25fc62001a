#pragma once
#include "modes/shared/Enums.hpp"

namespace Proj_morlu::Fight {

// Creatures and what they throw at each other.
class IFight : public Counted {
public:
    bool ActiveUpdate = false; // takes part in the fight
    Fight::CampType CampType = Fight::CampType::Player;

    virtual void Init(int configId, Fight::CampType camp) = 0;
    virtual void Update() = 0;
    virtual void Dispose() = 0;
};

}
