#include "engine/time/Date.hpp"
#include "game/base/ServerTimeModule.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/battle/field/PlayedLevelTest.hpp"
#include "game/home/MenuTabUI.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/shop/offers/DiamondLimitedControl.hpp"
#include "game/home/shop/offers/ItemBagControl.hpp"
#include "game/home/shop/offers/LimitedBagManager.hpp"

namespace Proj_vekt {
namespace {

struct OfferTest : PlayedLevelTest {
    Date now = Date(2024, 12, 31, 23, 55, 0);

    OfferTest() { Wait(0); }
    ~OfferTest() override { FollowSystemClock(); }
    // Moves the clock by this many seconds, which may be negative, and lets the game notice.
    void Wait(int seconds) {
        now = now.AddSeconds(seconds);
        SetLocalNow(now);
        Run(1.5);
    }
    static void ExpectLeft(const std::string& text, int hours, int minutes) {
        const std::vector<std::string> parts = Split(text, ":");
        const int seconds =
            Value(parts.at(0)).ToInt() * 3600 + Value(parts.at(1)).ToInt() * 60 + Value(parts.at(2)).ToInt();
        EXPECT_NEAR(seconds, hours * 3600 + minutes * 60, 2) << text;
    }
    static ItemBagControl& Bag() { return ItemBagControl::I(); }
    static DiamondLimitedControl& Diamonds() { return DiamondLimitedControl::I(); }
    static void Restart(DataManagerBase& manager) {
        manager.OnSave();
        manager.UpdataData(false);
    }
};

TEST_F(OfferTest, EveryVictoryFeedsThePiggyBank) {
    const int& bank = GameModule::LocalData()->bankNum();
    for (int played : {10, 50}) {
        Level().SetCurLevel(50);
        Level().EnterEarlierLevel(played);
        RunUntil([] { return Level().CurPlayState == State::Running; });
        const int before = bank;
        Level().SetPlaySate(State::Victory, false);
        EXPECT_EQ(bank, before + 50) << played;
        Level().SetPlaySate(State::Exit, false);
        RunUntil([] { return Level().CurPlayState == State::StartUI; });
    }
}

TEST_F(OfferTest, TheItemBagComesWithItsLevelAndLastsADay) {
    LimitedProductConfig& offer = GameModule::Config().dicLimitedProduct[1];
    offer.levelId = 14;
    offer.limitedTime = 24;
    Level().SetCurLevel(14);
    Bag().CheckLimitedIsOpen();
    EXPECT_FALSE(Bag().IsLimitedBagExited());
    Level().SetCurLevel(15);
    Bag().CheckLimitedIsOpen();
    ExpectLeft(Bag().GetLimitedLeftTime(), 24, 0);

    Wait(22 * 3600);
    ExpectLeft(Bag().GetLimitedLeftTime(), 2, 0);
    Wait(-400 * 3600); // setting the clock back doesn't make it last longer
    ExpectLeft(Bag().GetLimitedLeftTime(), 24, 0);
    Wait(24 * 3600);
    EXPECT_FALSE(Bag().IsLimitedBagExited());

    Bag().CheckLimitedIsOpen();
    Bag().OnPurChaseLimitedSuccess();
    EXPECT_FALSE(Bag().IsLimitedBagExited());
}

TEST_F(OfferTest, TheDiamondBagComesAfterThreeVisitsOrAVideoAndOnceADay) {
    using enum DiamondBagType;
    LimitedBagManager& saved = *DataManagerPool::Instance().GetModel<LimitedBagManager>();
    Diamonds().AddDiamondShopOpenCount();
    Diamonds().AddDiamondShopOpenCount();
    Wait(600); // the next day
    Diamonds().AddDiamondShopOpenCount();
    Diamonds().AddDiamondShopOpenCount();
    EXPECT_EQ(Diamonds().CurStatus(), Normal);
    Diamonds().AddDiamondShopOpenCount();
    EXPECT_EQ(Diamonds().CurStatus(), CanBuy);

    Wait(300);
    Restart(saved);
    EXPECT_EQ(Diamonds().CurStatus(), CanBuy);
    ExpectLeft(Diamonds().GetLeftTime(), 0, 5);
    Wait(-3600);
    ExpectLeft(Diamonds().GetLeftTime(), 0, 10);
    Wait(601);
    EXPECT_EQ(Diamonds().CurStatus(), InCD);
    Diamonds().OpenDiamondLimitedBag();
    EXPECT_EQ(Diamonds().CurStatus(), InCD);
    Wait(24 * 3600);
    EXPECT_EQ(Diamonds().CurStatus(), Normal);

    MsgDispatcher::SendMessage(GlobalEventType::AdsPlayCallBack, {true});
    EXPECT_EQ(Diamonds().CurStatus(), CanBuy);
    Diamonds().ExitedDiamondBag();
    Restart(saved);
    Wait(48 * 3600);
    Diamonds().OpenDiamondLimitedBag();
    EXPECT_EQ(Diamonds().CurStatus(), Exited);
}

}
}
