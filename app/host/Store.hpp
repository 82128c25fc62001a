#pragma once
#include "app/host/HostRecord.hpp"
#include "sdk/purchases/ProductTable.hpp"

namespace host {

// Stands in for the phone's store: a dialog asks the player whether to pay, and paid orders are kept until the game
// says that the goods are delivered.
class Store {
public:
    explicit Store(HostRecord& record) : record_(record) {}

    void Buy(const std::string& product);
    void Delivered(const std::string& order);
    void ListUndelivered() const;
    // Lists what the player owns for good.
    void Restore() const;
    void Subscription(const std::string& product) const;

private:
    void Pay(const Order& order);
    HostRecord& record_;
};

}
