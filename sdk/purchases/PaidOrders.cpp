#include "sdk/purchases/PaidOrders.hpp"
#include "engine/data/Json.hpp"
#include "engine/data/Packing.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/ServiceSettings.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/storage/XXTEAHelper.hpp"
#include <algorithm>

namespace GameFramework {
namespace {

constexpr const char* PaidOrdersKey = "GF_PaidOrders";

// Enciphered, as the goods are: the other settings can be read and changed by anybody.
void Store(const std::vector<PaidOrder>& orders) {
    UserDataPrefs::SetString(PaidOrdersKey,
                             engine::ToBase64(XXTEAHelper::Encrypt(engine::ToJson(orders), Services().dataFileKey)));
}

}

std::vector<PaidOrder> PaidOrders::All() {
    const std::string text = UserDataPrefs::GetString(PaidOrdersKey);
    if (text.empty()) return {};
    try {
        const std::string json = XXTEAHelper::Decrypt(engine::FromBase64(text).value_or(""), Services().dataFileKey);
        return engine::FromJson<std::vector<PaidOrder>>(json).value_or(std::vector<PaidOrder>());
    } catch (const std::exception& error) {
        CLog::Error("The list of paid orders is damaged", error.what());
        return {};
    }
}

bool PaidOrders::Add(const std::string& orderId, const std::string& productID) {
    std::vector<PaidOrder> orders = All();
    if (std::ranges::count(orders, orderId, &PaidOrder::orderId) > 0) return false;
    orders.push_back({GlobalData::LoginUserID(), orderId, productID});
    Store(orders);
    return true;
}

void PaidOrders::HandOver(const std::string& from, const std::string& to) {
    std::vector<PaidOrder> orders = All();
    bool isChanged = false;
    for (PaidOrder& order : orders)
        if (order.user == from && from != to) {
            order.user = to;
            isChanged = true;
        }
    if (isChanged) Store(orders);
}

}
