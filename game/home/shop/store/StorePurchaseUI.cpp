#include "game/home/shop/store/StorePurchaseUI.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/shop/IapControl.hpp"
#include "game/home/shop/offers/DiamondLimitedControl.hpp"
#include "sdk/ads/AdsManager.hpp"
#include "sdk/device/AppInfoManager.hpp"
#include <algorithm>

namespace Proj_vekt::UI::MainMenu {
namespace {

constexpr int FirstNoAdsPack = 100301;

bool AreAdsRemoved() { return AdsManager::Instance()->IsOpenRemoveAds_Override(); }

}

void StorePurchaseUI::InitializeComponent() {
    rectTransform().SetAnchoredPosition({UIControl::I().UIWidth(), 0});
    Listen(GlobalEventType::ToolChange, {this, [this](const Values&) {
                                             for (const Own<SkillPackItem>& skill : skillPacks) skill->RefreshItemNum();
                                         }});
    Listen(GlobalEventType::CommodityChange, {this, &StorePurchaseUI::OnCommodityChange});
    StartRoutine(FillShelves());
}

// ---- The shelves

Routine StorePurchaseUI::FillShelves() {
    std::vector<const GameProductConfig*> products;
    for (const auto& [id, product] : GameModule::Config().dicGameProduct)
        if (product.isActive == 1) products.push_back(&product);
    std::ranges::sort(products, {}, &GameProductConfig::orderId);
    for (const GameProductConfig* product : products) {
        AddProduct(*product);
        co_await EndOfFrame();
    }
    for (int i = 0; i < static_cast<int>(GameModule::Config().dicAllSkill.Count()); ++i) {
        skillPacks.push_back(Make<SkillPackItem>());
        skillPacks.back()->Show(Get("SkillPackItem"), Get("objSkillPackContent"), i);
        co_await EndOfFrame();
    }
    isLoaded = true;
    Refresh();
}

void StorePurchaseUI::AddProduct(const GameProductConfig& product) {
    auto place = [&](auto item, const char* source, const char* shelf) {
        item->Instantiate(Get(source), Get(shelf));
        item->sceneObject->SetActive(true);
        item->SetData(product);
        prices[product.id] = item->Get("btnBuy")->template GetInTree<Text>();
        return item;
    };
    auto addBundle = [&] { return place(Make<SalesPackItem>(), "SalesPackItem", "objSalesPackContent"); };
    switch (product.storeType) {
    case GameProductConfig::Bundle:
    case GameProductConfig::GoldenBundle: addBundle(); break;
    case GameProductConfig::LimitedItemBag:
        if (AppInfoManager::Instance()->GetDesignModeStatic() == 1) addBundle();
        break;
    case GameProductConfig::NoAdsPack:
        if (AreAdsRemoved()) break;
        noAdsPack = addBundle();
        if (product.id == FirstNoAdsPack) noAdsPack->sceneObject->SetAsFirstSibling();
        break;
    case GameProductConfig::CoinPack:
        coinPacks[product.id] = place(Make<CoinPackItem>(), "CoinPackItem", "objCoinPackContent");
        break;
    case GameProductConfig::JewelPack:
        jewelPacks[product.id] = place(Make<JewelPackItem>(), "JewelPackItem", "objJewelPackContent");
        break;
    default: break; // sold elsewhere
    }
}

void StorePurchaseUI::OnCommodityChange(const Values&) {
    if (!noAdsPack || !AreAdsRemoved()) return;
    std::exchange(noAdsPack, nullptr)->Dispose();
}

void StorePurchaseUI::RefreshJewelPackExtra() {
    for (const auto& [id, pack] : jewelPacks) pack->RefreshExtraStatus();
}

Vec3 StorePurchaseUI::FlyRewardEffect(int productId) const {
    if (auto pack = coinPacks.find(productId); pack != coinPacks.end()) return pack->second->FlyEffectStartPos();
    if (auto pack = jewelPacks.find(productId); pack != jewelPacks.end()) return pack->second->FlyEffectStartPos();
    return {};
}

// ---- Scrolling

void StorePurchaseUI::Refresh() { Get<ScrollView>("objScvContent")->SetPosition({0, 1}); }

void StorePurchaseUI::ShowCoinPack() {
    StopRoutine(scrolling);
    scrolling = StartRoutine(ScrollTo([] { return 0.0f; }));
}

void StorePurchaseUI::ShowDiamondPack() {
    StopRoutine(scrolling);
    scrolling = StartRoutine(ScrollTo({this, [this] { return DiamondPosition(); }}));
}

Routine StorePurchaseUI::ScrollTo(Callback<float()> position) {
    co_await Until([this] { return isLoaded; });
    Get<ScrollView>("objScvContent")->SetPosition({0, position()});
}

float StorePurchaseUI::DiamondPosition() const {
    auto height = [](const Ref<SceneObject>& node) { return node->transform.Rect().Size().y; };
    const float view = rectTransform().Size().y - 200;
    float below = 200 - view;
    for (const char* part : {"objJewelPackTitle", "objJewelPackContent", "objCoinPackTitle", "objCoinPackContent"})
        below += height(Get(part));
    const float room = height(Get<ScrollView>("objScvContent")->content) - view;
    return room > 0 ? std::max(below / room, 0.0f) : 0;
}

// ---- Visits

// The phone's store sends its prices some time after the shelves have been filled.
void StorePurchaseUI::OnShowUIAction() {
    hasPurchased = false;
    std::vector<std::string> shown; // for the analytics: gold and bundles
    for (const auto& [id, product] : GameModule::Config().dicGameProduct) {
        if (Ref<Text> price = prices[id]) price->SetText(Iap::IapControl::I().GetProductPrice(product));
        if (product.isActive == 1 && product.storeType >= 1 && product.storeType <= 3) shown.push_back(product.price);
    }
    if (!shown.empty()) Iap::IapControl::I().ReportPayShow(shown);
}

void StorePurchaseUI::OnHideUIAction() {
    if (!std::exchange(hasPurchased, false)) DiamondLimitedControl::I().AddDiamondShopOpenCount();
}

}
