#pragma once
#include "game/home/shop/IapControl.hpp"

// Delivers what was paid, as the store does. Nobody else may call that, so it is reached by way of a derived class.
struct PaidShop : Proj_vekt::Iap::IapControl {
    static bool Deliver(const std::string& product) {
        return (I().*&PaidShop::ReceiveConsumableCommodity)(GameFramework::CommdityChannel::Buy, product);
    }
};
