#pragma once
#include <boost/describe/class.hpp>
#include <string>
#include <vector>

namespace GameFramework {

struct PaidOrder {
    std::string user; // as GlobalData::LoginUserID, "" for nobody
    std::string orderId, productID;
};
BOOST_DESCRIBE_STRUCT(PaidOrder, (), (user, orderId, productID))

// What was bought on this device, for ever. The save that got the goods may give way to another one, from before the purchase:
// then IIap gives them again. The list is a setting of UserDataPrefs and is saved with them.
struct PaidOrders {
    static std::vector<PaidOrder> All();
    // Bought by whoever plays now. False for an order that is known: it keeps its user.
    static bool Add(const std::string& orderId, const std::string& productID);
    // What this user has bought belongs to another one from now on.
    static void HandOver(const std::string& from, const std::string& to);
};

}
