#include "app/host/Store.hpp"
#include "app/host/Notices.hpp"
#include "engine/data/Files.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "sdk/HostCalls.hpp"
#include <algorithm>

namespace host {

using namespace engine;
using GameFramework::HostAnswer;
using GameFramework::IapDefine;

namespace {

const GameFramework::ProductTable& Products() {
    static const GameFramework::ProductTable products = [] {
        std::string file = Folders().streamingAssets + "/ProductConfigs.xml";
        return FileExists(file) ? GameFramework::ProductTable::Read(ReadFile(file)) : GameFramework::ProductTable();
    }();
    return products;
}

std::string TypeOfProduct(const std::string& id) {
    for (const auto& [key, product] : Products().products)
        if (product.productID == id) return product.productType;
    return IapDefine::Consumable;
}

void Answer(const char* callback, const std::string& order, const char* error = nullptr) {
    Json answer;
    answer.Set("orderId", order);
    if (error) answer.Set("errorMsg", error);
    HostAnswer(callback, answer.Write());
}

Json Describe(const Order& order) {
    Json entry;
    entry.Set("orderNo", order.number);
    entry.Set("prodId", order.product);
    entry.Set("platStatus", "1");
    entry.Set("clientStatus", order.delivered ? "1" : "0");
    return entry;
}

}

void Store::Buy(const std::string& product) {
    Order order{"desktop-" + NewId(), product};
    Answer("startNewOrderCallback", order.number);

    Ref<SceneObject> screen = OpenScreen("Host/Purchase");
    Ref<SceneObject> panel = screen->Find("panel");
    panel->Find("text")->Get<Text>()->SetText(product);
    auto end = [&](const char* button, std::function<void()> then) {
        panel->Find(button)->Get<Button>()->clicked.Add([=] {
            Destroy(screen);
            then();
        });
    };
    end("pay", [=, this] { Pay(order); });
    end("refuse", [=] { Answer("payFailedCallback", order.number, "The payment was refused"); });
    end("close", [=] { Answer("payFailedCallback", order.number, "cancelled"); });
    KeepKeys(screen, panel->Find("close")->Get<Button>());
}

void Store::Pay(const Order& order) {
    record_.orders.push_back(order);
    record_.Save();
    Answer("platSucceedCallback", order.number);
}

void Store::Delivered(const std::string& order) {
    for (Order& each : record_.orders)
        if (each.number == order) each.delivered = true;
    // Delivered consumables can be forgotten.
    std::erase_if(record_.orders, [](const Order& each) {
        return each.delivered && TypeOfProduct(each.product) == IapDefine::Consumable;
    });
    record_.Save();
}

void Store::ListUndelivered() const {
    Json list{Json::List()};
    for (const Order& order : record_.orders)
        if (!order.delivered) list.Append(Describe(order));
    HostAnswer("getFailedOrdersByPlatCallback", list.Write());
}

void Store::Restore() const {
    Json list{Json::List()};
    for (const Order& order : record_.orders)
        if (TypeOfProduct(order.product) != IapDefine::Consumable) list.Append(Describe(order));
    HostAnswer("startRestoreStaticCallback", list.Write());
}

void Store::Subscription(const std::string& product) const {
    bool bought = std::ranges::count(record_.orders, product, &Order::product) > 0;
    Json answer;
    answer.Set("pProductID", product);
    answer.Set("iStatue", bought ? "1" : "0");
    answer.Set("expiresDate", "");
    HostAnswer("getSubscriptionResultCallBack", answer.Write());
}

}
