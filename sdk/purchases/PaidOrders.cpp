#include "sdk/purchases/PaidOrders.hpp"
#include "engine/data/Json.hpp"
#include "engine/data/Packing.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/ServiceSettings.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/storage/XXTEAHelper.hpp"
#include "sdk/user/ILoginProcedure.hpp"
#include <algorithm>

namespace GameFramework {
namespace {

constexpr const char* PaidOrdersKey = "GF_PaidOrders";
constexpr std::ptrdiff_t MostAskedFor = 50; // older unpaid requests are forgotten

// Encrypted, like the goods: anybody can read and change the other settings.
void Store(const std::vector<PaidOrder>& orders) {
    UserDataPrefs::SetString(PaidOrdersKey,
                             engine::ToBase64(XXTEAHelper::Encrypt(engine::ToJson(orders), Services().dataFileKey)));
}

std::vector<PaidOrder> Read(const std::string& text) {
    if (text.empty()) return {};
    try {
        const std::string json = XXTEAHelper::Decrypt(engine::FromBase64(text).value_or(""), Services().dataFileKey);
        return engine::FromJson<std::vector<PaidOrder>>(json).value_or(std::vector<PaidOrder>());
    } catch (const std::exception& error) {
        CLog::Error("The list of paid orders is damaged", error.what());
        return {};
    }
}

// The list may be long, and every order from the host is looked up in it, so it is decrypted only once.
const std::vector<PaidOrder>& Known() {
    static std::string read;
    static std::vector<PaidOrder> orders;
    std::string text = UserDataPrefs::GetString(PaidOrdersKey);
    if (text != read) orders = Read(read = std::move(text));
    return orders;
}

}

std::vector<PaidOrder> PaidOrders::All() { return Known(); }

std::optional<PaidOrder> PaidOrders::Find(const std::string& orderId) {
    const auto found = std::ranges::find(Known(), orderId, &PaidOrder::orderId);
    return found == Known().end() ? std::nullopt : std::optional(*found);
}

void PaidOrders::Ask(const std::string& orderId, const std::string& productID) {
    if (Find(orderId)) return;
    std::vector<PaidOrder> orders = All();
    if (std::ranges::count(orders, false, &PaidOrder::isGiven) >= MostAskedFor)
        orders.erase(std::ranges::find(orders, false, &PaidOrder::isGiven));
    orders.push_back({GlobalData::LoginUserID(), orderId, productID, false});
    Store(orders);
}

bool PaidOrders::Add(const std::string& orderId, const std::string& productID) {
    const std::optional<PaidOrder> known = Find(orderId);
    if (known && known->isGiven) return false;
    std::vector<PaidOrder> orders = All();
    if (known) std::erase_if(orders, [&](const PaidOrder& order) { return order.orderId == orderId; });
    // If the account service refuses the login, the account may have been deleted on another device. The order then
    // belongs to nobody, until this player's next login takes it over.
    orders.push_back({ILoginProcedure::IsLoginInvalid ? "" : GlobalData::LoginUserID(), orderId, productID});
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

void PaidOrders::Release(const std::string& user) {
    std::vector<PaidOrder> orders = All();
    if (std::erase_if(orders, [&](const PaidOrder& order) { return order.user == user && !order.isGiven; }) > 0)
        Store(orders);
}

}
