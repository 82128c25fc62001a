#pragma once
#include "framework/storage/DataManagerPool.hpp"
#include "modes/guide/GuideData.hpp"
#include "modes/shared/Enums.hpp"
#include <algorithm>

namespace Proj_morlu::Guide {

// Leads a new player through the first fight, purchases and merge, and remembers which lessons are done. Meanwhile the
// battle screen offers only what the lesson is about, as long as the player can do it. Later it gives an assassin as a
// present, once.
class GuideManager : public DataManagerBase {
public:
    static constexpr ModelRegister Mark{"Proj_morlu"};
    // Null until the game's data has loaded.
    static Ref<GuideManager> Instance() { return DataManagerPool::Instance().GetModel<GuideManager>(); }

    GuideStep CurrentGuideStep() const {
        return std::clamp(GuideStep(data_.guideStep), GuideStep::Start, GuideStep::End);
    }
    bool IsGuideOver() const { return CurrentGuideStep() == GuideStep::End; }
    // Whether the player knows the bag. The first call counts as the lesson.
    bool GuideBag() { return std::exchange(data_.isGuideBag, true); }
    // Whether the player has seen a supply.
    bool IsGuideSupply() const { return data_.isGuideSupply; }
    void SetGuideSupply(bool known) { data_.isGuideSupply = known; }

    // Call it when a fight has ended.
    void FightOver();
    // Call it when the player may place creatures.
    void CheckGuide();
    // Shows the current step on the battle screen.
    void CheckGuideGameUI();

    void OnInit() override;
    void OnSave() override;

private:
    void OnCharacterCreate(const Values& args);
    void OnCharacterCompound(const Values& args);
    void OnCharacterMove(const Values& args);
    void OnGoldChange(const Values& args);
    void OnScreenClosed(const Values&) { GiveAssassinOnce(); }
    void GoTo(GuideStep step);
    bool CanFollow() const;
    void GiveAssassinOnce();

    GuideData data_;
};

}
