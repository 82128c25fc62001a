#pragma once
#include "game/home/shop/IapControl.hpp"

// Delivers what has been paid for, as the store does. Nobody else may call that, hence the derived class.
struct PaidShop : Proj_vekt::Iap::IapControl {
    static bool Deliver(const std::string& product) {
        return (I().*&PaidShop::ReceiveConsumableCommodity)(GameFramework::CommdityChannel::Buy, product);
    }
};
