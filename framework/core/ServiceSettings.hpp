#pragma once
#include <boost/describe/class.hpp>
#include <string>
#include <string_view>

namespace GameFramework {

// Keys and addresses that belong to a release, not to the code. Whatever the file "ServiceSettings.json" next to the
// content doesn't set keeps its default.
struct ServiceSettings {
    // If a key changes, files written with the old one can't be read any more.
    std::string generalFileKey = "KipRaxon";
    std::string dataFileKey = "vimKex";
    std::string domainTableAddress;
    std::string contentPackAddress;
    std::string timeAddress; // for the second game's clock
    std::string chatAddress;
    std::string chatAccessKey;
    bool localAccountService = false; // allows an account service on this device, without encryption
};
BOOST_DESCRIBE_STRUCT(ServiceSettings, (),
                      (generalFileKey, dataFileKey, domainTableAddress, contentPackAddress, timeAddress, chatAddress,
                       chatAccessKey, localAccountService))

// Read on first use.
ServiceSettings& Services();

// Whether traffic with this address is safe from being read or changed: https, or this device itself.
bool IsPrivateAddress(std::string_view address);

}
