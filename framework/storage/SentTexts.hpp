#pragma once
#include "engine/base/OrderedMap.hpp"
#include <string>
#include <vector>

namespace GameFramework {

// What the account service may have from this device: for each key, the last text that both had and all those sent
// since. If the service has a different one, the player has played elsewhere. Only digests are kept, in the user's
// folder.
class SentTexts {
public:
    static constexpr const char* FileName = "SentTexts";

    // Reads those of the user whose folder is in use now.
    void Read();
    bool IsKnown(const std::string& key) const { return digests_.Has(key); }
    // Whether the service's text is older than the device's own.
    bool IsOlder(const std::string& key, const std::string& theirs, const std::string& mine) const;

    // Call this before the text is sent.
    void Add(const std::string& key, const std::string& text);
    // The service has received the last one.
    void Confirm(const std::string& key);
    // Both sides have this text.
    void Share(const std::string& key, const std::string& text);
    void Forget(const std::string& key);

private:
    void Write() const;
    engine::OrderedMap<std::string, std::vector<std::string>> digests_;
};

}
