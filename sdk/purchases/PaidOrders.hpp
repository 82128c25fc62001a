#pragma once
#include <boost/describe/class.hpp>
#include <optional>
#include <string>
#include <vector>

namespace GameFramework {

struct PaidOrder {
    std::string user; // as GlobalData::LoginUserID, "" for nobody
    std::string orderId, productID;
    bool isGiven = true; // false: requested, but perhaps never paid
};
BOOST_DESCRIBE_STRUCT(PaidOrder, (), (user, orderId, productID, isGiven))

// Everything ever bought on this device. If the save that got the goods is replaced by one from before the purchase,
// IIap gives them again. The list is a setting in UserDataPrefs and is saved with them.
struct PaidOrders {
    static std::vector<PaidOrder> All();
    static std::optional<PaidOrder> Find(const std::string& orderId);
    // Records that the current user asked for it. A parent may approve it days later, while another user is playing; it
    // still belongs to the first.
    static void Ask(const std::string& orderId, const std::string& productID);
    // Records that the current user got the goods. False if they were given before; the order then keeps its user.
    static bool Add(const std::string& orderId, const std::string& productID);
    // Passes everything this user has bought or asked for to another user.
    static void HandOver(const std::string& from, const std::string& to);
    // For a user who won't come back: open orders go to whoever is playing when they are paid.
    static void Release(const std::string& user);
};

}
