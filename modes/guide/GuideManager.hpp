#pragma once
#include "framework/storage/DataManagerPool.hpp"
#include "modes/guide/GuideData.hpp"

namespace Proj_morlu::Guide {

enum class GuideStep;

// Leads a new player through his first purchases and his first merge, and remembers which lessons he has had.
class GuideManager : public DataManagerBase {
public:
    static constexpr ModelRegister Mark{"Proj_morlu", true};
    // None before the game's data is there.
    static Ref<GuideManager> Instance() { return DataManagerPool::Instance().GetModel<GuideManager>(); }

    GuideStep CurrentGuideStep() const;
    bool IsGuideOver() const;
    // Whether the player knows the bag; the first question teaches it.
    bool GuideBag() { return std::exchange(data_.isGuideBag, true); }
    // Whether he has met the supply.
    bool IsGuideSupply() const { return data_.isGuideSupply; }
    void SetGuideSupply(bool known) { data_.isGuideSupply = known; }

    // A fight has ended.
    void FightOver();
    // The player may place his creatures now.
    void CheckGuide();
    // Shows on the battle screen what the current step offers.
    void CheckGuideGameUI();

    void OnInit() override;
    void OnSave() override;
    void OnRelease() override;

private:
    GuideData data_;
};

}
