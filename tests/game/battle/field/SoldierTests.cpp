#include "engine/animation/Animator.hpp"
#include "game/battle/field/PlayedLevelTest.hpp"
#include "game/start/GMFunction.hpp"

namespace Proj_vekt {
namespace {

struct SoldierTest : PlayedLevelTest {
    static Own<Soldier> March() {
        Own<Soldier> soldier = Make<Soldier>();
        soldier->Init(GameModule::Config().dicSoldier.At(0).first, Level().PlayerCampID, 0);
        return soldier;
    }
};

TEST_F(SoldierTest, TestersGiveEachItsOwnAnimator) {
    Enter(3);
    GameControl::I().UseAnimationIns = true;
    Own<Soldier> soldier = March();
    Ref<Animator> animator = soldier->go->Get<Animator>();
    EXPECT_FALSE(animator->Enabled());
    soldier->Clear(true);

    for (const GMFunction::Command& command : GMFunction::Commands())
        if (std::string_view(command.label) == "不使用AniInstance") command.run("");
    EXPECT_TRUE(animator->Enabled());
    soldier = March();
    animator = soldier->go->Get<Animator>();
    Run(0.1);
    EXPECT_EQ(animator->State(), "run");
    soldier->Clear(false);
    Run(0.1);
    EXPECT_EQ(animator->State(), "dead");
}

}
}
