#pragma once
#include "common/account/HttpExchange.hpp"

namespace GameFramework {

// A kind of request to the account service: where it goes, and what the game does with the answer.
struct HttpProtocol {
    HttpProtocolType id;
    const char* path; // appended to the service's address
    void (*answered)(const std::string& answer);
};
// All protocols that have an address, in the order of their ids.
const std::vector<HttpProtocol>& HttpProtocols();

// The full addresses for HttpManager::Send.
struct HttpUrl {
    static inline std::string BaseUrl;
    // Adds an address, either appended to BaseUrl or on its own. An id keeps its first address.
    static void AddUrl(int protocolId, const std::string& url, bool prependBase);
    static std::string Find(int protocolId);

    static inline OrderedMap<int, std::string> Urls, ExtraUrls;
};

// Handles the answers to HttpManager::Send.
struct HttpNetAcion {
    using Handler = Callback<void(const std::string& answer)>;
    static void SetResponseActcion(int protocolId, Handler handler) { ResponseActions[protocolId].push_back(handler); }
    static void RemoveResponseActcion(int protocolId, const Handler& handler);
    static inline OrderedMap<int, std::vector<Handler>> ResponseActions;
};

}
