#include "framework/core/ServiceSettings.hpp"
#include "engine/data/Files.hpp"
#include "engine/data/Json.hpp"

namespace GameFramework {
namespace {

ServiceSettings Load() {
    std::string path = engine::Folders().streamingAssets + "/ServiceSettings.json";
    if (!engine::FileExists(path)) return {};
    if (auto settings = engine::FromJson<ServiceSettings>(engine::ReadTextFile(path))) return *settings;
    throw engine::Error("This is no JSON: " + path);
}

}

ServiceSettings& Services() {
    static ServiceSettings settings = Load();
    return settings;
}

bool IsPrivateAddress(std::string_view address) {
    if (address.starts_with("https://")) return true;
    // Programs disagree about what a backslash means here.
    if (!address.starts_with("http://") || address.find('\\') != address.npos) return false;
    std::string_view host = address.substr(7);
    host = host.substr(0, host.find_first_of("/?#"));
    if (host.find('@') != host.npos) return false; // a user name that could look like a host
    if (std::size_t port = host.rfind(':'); port >= host.rfind(']') + 1) host = host.substr(0, port);
    return host == "localhost" || host == "127.0.0.1" || host == "[::1]";
}

}
