#pragma once

namespace Proj_vekt {

// Decides when a boss acts, by a row of BossConfig.
class BossActionEntity {
public:
    void Init(int campId, int actionId);
    void Update(float dt);
    void Clear() { IsActive = false; }

    bool IsActive = false;
    int actionId = 0, CampID = 0;

private:
    float delay_ = 0, next_ = 0;
};

}
