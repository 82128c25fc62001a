#include "engine/ui/CanvasGroup.hpp"
#include "engine/ui/Toggle.hpp"
#include "framework/core/GameFrameWorkMono.hpp"
#include "framework/ui/UIOutlet.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/battle/field/PlayedLevelTest.hpp"
#include "game/battle/screens/Proj_tavriPlayUI.hpp"
#include "game/home/MainTabItemUI.hpp"
#include "game/home/MenuTabUI.hpp"
#include "game/home/Proj_tavriStartUI.hpp"
#include "game/home/TopInfoUI.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/account/GameEntry.hpp"
#include "game/home/account/Proj_tavriLoadingUI.hpp"
#include "game/home/rewards/RewardUI.hpp"
#include "game/home/rewards/TaskAwardGetUI.hpp"
#include "game/home/settings/Proj_tavriStartSetupUI.hpp"
#include "game/home/shop/IapControl.hpp"
#include "game/home/shop/PaidShop.hpp"
#include "game/home/shop/offers/PiggyBankUI.hpp"
#include "game/home/shop/skins/ShopUI.hpp"
#include "game/home/shop/store/DiamondsBuyPopUI.hpp"
#include "game/home/shop/store/ProductParts.hpp"
#include "game/home/shop/store/StorePurchaseUI.hpp"
#include "sdk/CashDataUtility.hpp"
#include "support/ScriptedHost.hpp"

namespace Proj_vekt {
namespace {

using namespace UI::MainMenu;

// Delivers what has been paid for.
struct StoreTest : PlayedLevelTest {
    ~StoreTest() override { CashDataUtility::SDKCashData().RemoveAdsState = 0; }

    static int Owned(ToolType goods) { return ToolControl::I().GetItemCountById(static_cast<int>(goods)); }
    static void ShowPurchases() {
        Iap::IapControl::I().UpdateIap();
        Run(0.3);
    }
    template<class T>
    static Ref<T> Screen() {
        return GameModule::UI().GetUI<T>();
    }
    // Claims everything that pop-ups show.
    void Claim() {
        for (int i = 0; i < 20 && (Screen<RewardUI>() || Screen<TaskAwardGetUI>()); ++i) {
            if (Ref<RewardUI> rewards = Screen<RewardUI>())
                rewards->OnSysBackkeyClick();
            else
                Screen<TaskAwardGetUI>()->OnSysBackkeyClick();
            Run(1.5);
            ShowPurchases();
        }
        EXPECT_FALSE(Screen<RewardUI>() || Screen<TaskAwardGetUI>());
    }
    // The number of bundles in view that have this part.
    static std::size_t Bundles(const char* part = "btnBuy") {
        std::size_t count = 0;
        Ref<SceneObject> shelf = UIControl::I().StoreUI()->Get("objSalesPackContent");
        for (SceneObject* bundle : shelf->Children()) count += bundle->FindBelow(part)->ActiveInTree();
        return count;
    }
};

TEST_F(StoreTest, EveryProductBringsItsGoodsAndLeavesTheScreenFree) {
    Run(2);
    GameModule::LocalData()->localData.PurchasedJewelKey.clear();
    for (const auto& [id, product] : GameModule::Config().dicGameProduct) {
        if (product.storeType == GameProductConfig::NoAdsPack) continue;
        const std::vector<ToolControl::Goods> goods = ToolControl::ReadGoods(product.itemConfig);
        const int before = ToolControl::I().GetItemCountById(goods.at(0).id);
        EXPECT_TRUE(PaidShop::Deliver(product.price)) << id;
        const int factor = product.storeType == GameProductConfig::JewelPack ? 2 : 1;
        EXPECT_EQ(ToolControl::I().GetItemCountById(goods[0].id), before + factor * goods[0].count) << id;
        ShowPurchases();
        Claim();
    }
    EXPECT_TRUE(GameModule::LocalData()->dic_playerskin[115]->isUnlock);
}

TEST_F(StoreTest, ThePiggyBanksDiamondsAreCountedWhenClaimed) {
    Run(2);
    const std::string before = Screen<TopInfoUI>()->DiamondText()->GetText();
    GameModule::UI().Show<PiggyBankUI>();
    Run(0.8);
    PaidShop::Deliver("Proj_vekt.piggyBank");
    ShowPurchases();
    EXPECT_EQ(Screen<TopInfoUI>()->DiamondText()->GetText(), before);
    Claim();
    EXPECT_EQ(Screen<TopInfoUI>()->DiamondText()->GetText(), std::to_string(Owned(ToolType::Diamond)));
    GameModule::UI().Close<PiggyBankUI>();
}

// Whatever arrives together, is spent in between, or comes while no counter is on screen.
TEST_F(StoreTest, TheCountersAreRightInTheEnd) {
    Run(2);
    auto expectRight = [] {
        Run(3);
        EXPECT_EQ(Screen<TopInfoUI>()->GoldText()->GetText(), std::to_string(Owned(ToolType::Gold)));
        EXPECT_EQ(Screen<TopInfoUI>()->DiamondText()->GetText(), std::to_string(Owned(ToolType::Diamond)));
    };
    auto deliver = [] {
        for (const char* key : {"diamonds1", "diamonds2", "gold1"}) PaidShop::Deliver("Proj_vekt." + std::string(key));
        ShowPurchases();
    };
    deliver();
    Claim(); // the gift for the first purchase
    const std::string gold = std::to_string(Owned(ToolType::Gold));
    deliver();
    ToolControl::I().ToolChange(ToolType::Diamond, -50, true, "");
    EXPECT_EQ(Screen<TopInfoUI>()->GoldText()->GetText(), gold) << "what flies isn't there yet";
    expectRight();
    Screen<TopInfoUI>()->RendererPart(TopInfoUI::USER);
    deliver();
    Screen<TopInfoUI>()->RendererPart(TopInfoUI::ALL);
    expectRight();
}

TEST_F(StoreTest, NoAdvertsAreNoLongerSoldOnAnyPhoneOfWhoHasBoughtThem) {
    Run(2);
    const std::size_t bundles = Bundles();
    EXPECT_GT(Bundles("imgNoAds"), 0u);
    PaidShop::Deliver("Proj_vekt.general");
    EXPECT_EQ(Bundles("imgNoAds"), 0u);
    CashDataUtility::SDKCashData().RemoveAdsState = 0; // a new phone with the player's save
    Ref<BaseUI> settings = GameModule::UI().Show<Proj_tavriStartSetupUI>();
    Run(0.5);
    EXPECT_TRUE(settings->Get("btn_ads")->ActiveSelf());
    UpdateManager::Instance()->StartRoutine(RefreshAfterLogin());
    Run(0.1);
    EXPECT_EQ(Bundles(), bundles - 1);
    EXPECT_FALSE(settings->Get("btn_ads")->ActiveSelf());
    EXPECT_FALSE(UIControl::I().StartUI()->Get("btn_ads")->ActiveSelf());
    ShowPurchases();
    Claim();
}

TEST_F(StoreTest, APackWithASkinShowsIt) {
    Run(2);
    const Ref<SceneObject> shelf = UIControl::I().StoreUI()->Get("objSalesPackContent");
    const Ref<SceneObject> pack = shelf->Child(shelf->ChildCount() - 1), goods = pack->FindBelow("objSalesContent");
    AddGoodsSlot(pack->FindBelow("objItemInfo"), goods, 102, "x1");
    Run(0.5);
    const Ref<engine::Sprite> shown =
        goods->Child(goods->ChildCount() - 1)->GetAllInTree<engine::Image>().back()->GetSprite();
    EXPECT_TRUE(shown && shown->Name() == "skin.102");
}

// The phone's store sends its prices after the shelves have been filled.
TEST_F(StoreTest, PricesAreThoseOfThePhonesStore) {
    Run(2);
    const Ref<engine::Text> price =
        UIControl::I().StoreUI()->Get("objCoinPackContent")->Child(0)->FindBelow("btnBuy")->GetInTree<engine::Text>();
    EXPECT_TRUE(price->GetText().starts_with("$"));
    ScriptedHost phone;
    auto visit = [] {
        for (const char* tab : {"objMainUnSelected", "objShopUnSelected"}) {
            Screen<MenuTabUI>()->Get<Button>(tab)->Click();
            Run(0.5);
        }
    };
    auto timesAsked = [&] {
        return std::ranges::count_if(phone.calls,
                                     [](const std::string& call) { return call.starts_with("loadProductInfoStatic"); });
    };
    visit();
    EXPECT_EQ(timesAsked(), 0) << "it has been asked at the start";
    RunFrame(60);
    visit();
    EXPECT_EQ(timesAsked(), 1) << "there may have been no network";
    phone.answers["getProductInfoStatic"] = R"({"sku":"gold1","price":"1,19","priceCountryApiType":"€"})";
    visit();
    EXPECT_EQ(price->GetText(), "€1,19");
}

// Whenever the home screen opens, the store's page waits beside the view.
TEST_F(StoreTest, TheAnalyticsHearOfItsProductsWhenThePlayerSeesThem) {
    Run(2);
    ScriptedHost phone;
    auto offers = [&] { return phone.Count(R"(onNewEvent(pay_show,{"sku":"towers.gold1","game_name":"Proj_vekt"}))"); };
    Enter(8);
    Level().SetPlaySate(State::Exit, false);
    RunUntil([] { return Level().CurPlayState == State::StartUI; });
    Run(1);
    EXPECT_EQ(offers(), 0u);
    UIControl::I().MenuTabUI()->OpenShopUICoinPage();
    EXPECT_EQ(offers(), 1u);
}

// The store's own screen covers the game, or pauses it.
TEST_F(StoreTest, WhoTakesHisTimeToPayIsNotAskedWhetherToWait) {
    ScriptedHost phone;
    phone.answers["isSupportPayStatic"] = true;
    Iap::IapControl::I().InitIap(true, true);
    Run(2);
    auto isAsked = [] { return TheWorld().Find("btnTrue") != nullptr; };
    Iap::IapControl::I().RequestBuyProduct("Proj_vekt.gold1");
    GameFrameWorkMono::Instance()->OnFocus(false);
    Run(40);
    engine::RunFrame(60);
    GameFrameWorkMono::Instance()->OnFocus(true);
    Run(25);
    EXPECT_FALSE(isAsked());
    Run(10);
    EXPECT_TRUE(isAsked()); // the phone doesn't answer
    phone.Answer("payFailedCallback", R"({"orderId":""})");
    EXPECT_FALSE(isAsked());
}

TEST_F(StoreTest, WhatWasPaidBeforeTheStartIsSeenAtHome) {
    Run(2);
    Level().isSceneFinish = false; // keeps the loading screen open
    GameModule::UI().Show<Proj_tavriLoadingUI>();
    PaidShop::Deliver("Proj_vekt.starter");
    ShowPurchases();
    EXPECT_FALSE(Screen<RewardUI>());
    Level().isSceneFinish = true;
    GameModule::UI().Close<Proj_tavriLoadingUI>();
    ShowPurchases();
    EXPECT_TRUE(Screen<RewardUI>());
    Claim();
}

TEST_F(StoreTest, SkillsOnTheirOwnPageTellHowManyThereAre) {
    GameModule::UI().Show<MainTabItemUI>();
    Run(1);
    Ref<SceneObject> shelf = Screen<MainTabItemUI>()->Get("objSkillPackContent");
    EXPECT_EQ(shelf->ChildCount(), GameModule::Config().dicAllSkill.Count());
    ToolControl::I().ToolChange(ToolType::Ice, 7, true, "");
    EXPECT_EQ(OutletsOf(*shelf->Child(0)).Get("textSkillNum")->Get<engine::Text>()->GetText(),
              std::to_string(Owned(ToolType::Ice)));
}

TEST_F(StoreTest, SkillsAreSoldFromTheLevelOnInWhichTheyCanBeUsed) {
    Run(2);
    GameModule::LocalData()->diamondsNum() = 100;
    const AllSkillConfig skill = GameModule::Config().dicAllSkill.Get(17);
    const int before = Owned(ToolType::AllRevert);
    for (bool isOpen : {false, true}) {
        Level().SetCurLevel(skill.unLockLevel - !isOpen);
        const auto cell = OutletsOf(*UIControl::I().StoreUI()->Get("objSkillPackContent")->Child(16));
        cell.Get("btnBgClick")->Get<Button>()->Click();
        EXPECT_EQ(cell.Get("imgLater")->ActiveSelf(), !isOpen) << "the price's color";
        EXPECT_EQ(Owned(ToolType::AllRevert), before + isOpen);
        EXPECT_EQ(Owned(ToolType::Diamond), 100 - isOpen * skill.diamondPrice);
    }
}

TEST_F(StoreTest, APausedBattleGoesOnAfterAPurchase) {
    Enter(3);
    PaidShop::Deliver("Proj_vekt.starter"); // paid for some time ago
    ShowPurchases();
    EXPECT_FALSE(Screen<RewardUI>()) << "over a battle that goes on";
    Run(1.5);
    Screen<Proj_tavriPlayUI>()->Get<Button>("imgDiamondInfo")->Click();
    RunUntil([] { return Screen<DiamondsBuyPopUI>() && Screen<DiamondsBuyPopUI>()->IsInstance(); });
    EXPECT_EQ(Level().CurPlayState, State::Pause);
    const int before = Owned(ToolType::Diamond);
    GameModule::LocalData()->localData.PurchasedJewelKey.clear();
    PaidShop::Deliver("Proj_vekt.diamonds1");
    ShowPurchases();
    Run(1);
    EXPECT_EQ(Screen<RewardUI>()->sceneObject->Get<engine::CanvasGroup>()->Alpha(), 1) << "it can't be seen";
    Claim();
    const int diamonds = ToolControl::ReadGoods(GameModule::Config().dicGameProduct.Get(100001).itemConfig)[0].count;
    EXPECT_EQ(Owned(ToolType::Diamond), before + 2 * diamonds);
    EXPECT_EQ(Level().CurPlayState, State::Pause);
    Screen<DiamondsBuyPopUI>()->OnSysBackkeyClick();
    EXPECT_EQ(Level().CurPlayState, State::Running);

    // If the pop-up closes after the battle is over, the battle doesn't resume.
    Screen<Proj_tavriPlayUI>()->Get<Button>("imgDiamondInfo")->Click();
    Level().SetPlaySate(State::Defeat, false);
    if (Ref<DiamondsBuyPopUI> packs = Screen<DiamondsBuyPopUI>()) packs->OnSysBackkeyClick();
    EXPECT_EQ(Level().CurPlayState, State::Defeat);
}

TEST_F(StoreTest, SkinsAreBoughtAndPutOn) {
    Run(2.5);
    LocalDataManager& save = *GameModule::LocalData();
    save.diamondsNum() = 0;
    Ref<BaseUI> shop = UIControl::I().Page(MenuItemType::SkinShopUI);
    shop->Get<Toggle>("tog_normal")->SetIsOn(true);
    Ref<SceneObject> cells = shop->Get("Content_normal");
    ASSERT_GE(cells->ChildCount(), 16u);
    for (std::size_t i = 0; i < cells->ChildCount(); ++i) { // each is either owned, or says how to get it
        int shown = 0;
        for (const char* part : {"img_poster", "btn_adUnlock", "btn_goldUnlock", "btn_actLimit", "btn_spceilLimit"})
            shown += cells->Child(i)->FindBelow(part)->ActiveSelf();
        EXPECT_EQ(shown, 1) << i;
    }
    auto press = [&](int cell, const char* button) { cells->Child(cell)->FindBelow(button)->Get<Button>()->Click(); };
    press(2, "btn_goldUnlock");
    EXPECT_FALSE(save.dic_playerskin[103]->isUnlock); // not enough diamonds
    ToolControl::I().ToolChange(ToolType::Diamond, GameModule::Config().dicSkin.Get(103).DiamondPrice, true, "");
    press(2, "btn_goldUnlock");
    EXPECT_TRUE(save.dic_playerskin[103]->isUnlock);
    EXPECT_EQ(save.diamondsNum(), 0);
    EXPECT_EQ(save.skinNo_normal(), 3);
    press(0, "btn_choose");
    EXPECT_EQ(save.skinNo_normal(), 0);
}

}
}
