#pragma once
#include <boost/describe/class.hpp>
#include <string>
#include <string_view>

namespace GameFramework {

// Keys and addresses that belong to a release, not to the code. What the file "ServiceSettings.json" beside the content
// doesn't name keeps its default.
struct ServiceSettings {
    // Changing a key makes the files unreadable that were written with it.
    std::string generalFileKey = "KipRaxon";
    std::string dataFileKey = "vimKex";
    std::string domainTableAddress;
    std::string contentPackAddress;
    std::string timeAddress; // of the second game's clock
    std::string chatAddress;
    std::string chatAccessKey;
    bool localAccountService = false; // the account service may run on this very device, without encryption
};
BOOST_DESCRIBE_STRUCT(ServiceSettings, (),
                      (generalFileKey, dataFileKey, domainTableAddress, contentPackAddress, timeAddress, chatAddress,
                       chatAccessKey, localAccountService))

// Read at the first use.
ServiceSettings& Services();

// Whether nobody else can read or change what goes there and back: https, or this very device.
bool IsPrivateAddress(std::string_view address);

}
