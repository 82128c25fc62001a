#pragma once
#include "app/host/HostRecord.hpp"
#include "sdk/purchases/ProductTable.hpp"

namespace host {

// The shop of the phone: it asks the player in a dialog whether to pay, and keeps what was paid until the game says that
// the goods are delivered.
class Store {
public:
    explicit Store(HostRecord& record) : record_(record) {}

    void Buy(const std::string& product);
    void Delivered(const std::string& order);
    void ListUndelivered() const;
    // What is owned for good.
    void Restore() const;
    void Subscription(const std::string& product) const;

private:
    void Pay(const Order& order);
    HostRecord& record_;
};

}
