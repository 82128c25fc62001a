#pragma once
#include <boost/describe/class.hpp>
#include <optional>
#include <string>
#include <vector>

namespace GameFramework {

struct PaidOrder {
    std::string user; // as GlobalData::LoginUserID, "" for nobody
    std::string orderId, productID;
    bool isGiven = true; // false: asked for, and perhaps never paid
};
BOOST_DESCRIBE_STRUCT(PaidOrder, (), (user, orderId, productID, isGiven))

// What was bought on this device, forever. The save that got the goods may give way to another one, from before the
// purchase: then IIap gives them again. The list is a setting of UserDataPrefs and is saved with them.
struct PaidOrders {
    static std::vector<PaidOrder> All();
    static std::optional<PaidOrder> Find(const std::string& orderId);
    // The current user has asked for it. Parents may approve it days later, while another user plays: it still belongs
    // to the first.
    static void Ask(const std::string& orderId, const std::string& productID);
    // Given to the current user. False for an order that was given before: it keeps its user.
    static bool Add(const std::string& orderId, const std::string& productID);
    // What this user has bought or asked for belongs to another one from now on.
    static void HandOver(const std::string& from, const std::string& to);
    // This user won't come back: open orders go to whoever plays when they are paid.
    static void Release(const std::string& user);
};

}
