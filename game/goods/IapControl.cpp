#include "game/goods/IapControl.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include "game/shell/config/ConfigMgr.hpp"
#include "game/shell/config/rows/GoodsRows.hpp"
#include "sdk/purchases/IapManager.hpp"

namespace Proj_vekt::Iap {

IapControl& IapControl::I() {
    if (!instance_) instance_ = Make<IapControl>();
    return *instance_;
}

void IapControl::OnDispose() { instance_ = nullptr; }

void IapControl::LoadProductInfo() {
    std::vector<std::string> keys;
    for (const auto& [id, product] : ConfigMgr::Instance().dicGameProduct) keys.push_back(product.price);
    IIap::LoadProductInfo(keys);
}

bool IapControl::CheckInit() { return IapManager::Instance()->IapProcedure.Exists(); }

const GameProductConfig* IapControl::GetProductConfigByBackProductId(const std::string& gameKey) const {
    std::string key(Trim(gameKey));
    const GameProductConfig* found = nullptr;
    for (const auto& [id, product] : ConfigMgr::Instance().dicGameProduct)
        if (!key.empty() && product.price == key) found = &product;
    return found;
}

std::string IapControl::GetProductPrice(const GameProductConfig& product) {
    ProductInfo info = GetProductInfo(product.price);
    CLog::Log("money:", info.sku, info.title, info.description, info.price, info.country);
    return info.sku.empty() ? product.priceText.Value() : info.country + info.price;
}

bool IapControl::ReceiveConsumableCommodity(CommdityChannel, const std::string& gameKey) { return false; }

void IapControl::ReshNonConsumableState(const std::string& gameKey) {}

}
