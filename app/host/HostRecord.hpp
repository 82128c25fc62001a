#pragma once
#include "engine/data/Json.hpp"

namespace host {

struct Order {
    std::string number, product;
    bool delivered = false;
};
BOOST_DESCRIBE_STRUCT(Order, (), (number, product, delivered))

// What the desktop remembers in place of a phone, in "Host.json" beside the saved files.
struct HostRecord {
    std::string deviceId;
    std::int64_t firstStart = 0, lastStart = 0, thisStart = 0; // milliseconds since 1970, by the player's clock
    int starts = 0;
    int channelId = 0;
    bool noAdverts = false;
    std::vector<Order> orders; // that were paid
    std::vector<std::string> sentOnce;

    // Loads the record, and counts this start.
    static HostRecord Load();
    void Save() const;
};
BOOST_DESCRIBE_STRUCT(HostRecord, (),
                      (deviceId, firstStart, lastStart, thisStart, starts, channelId, noAdverts, orders, sentOnce))

// A new random id each time.
std::string NewId();

// Milliseconds since 1970 in the player's local time.
std::int64_t WallClock();

}
