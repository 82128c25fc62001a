#pragma once
#include "engine/base/OrderedMap.hpp"
#include <string>
#include <vector>

namespace GameFramework {

// What the account service may have from this device: of each key the last text that both had, and all that were sent since.
// Where the service has another one, the player has played elsewhere. Only digests are kept, in the user's folder.
class SentTexts {
public:
    static constexpr const char* FileName = "SentTexts";

    // Those of the user whose folder counts now.
    void Read();
    bool IsKnown(const std::string& key) const { return digests_.Has(key); }
    // The service's text is one that came before the device's own.
    bool IsOlder(const std::string& key, const std::string& theirs, const std::string& mine) const;

    // Before the text leaves.
    void Add(const std::string& key, const std::string& text);
    // The service has the last one.
    void Confirm(const std::string& key);
    // Both have this text.
    void Share(const std::string& key, const std::string& text);
    void Forget(const std::string& key);

private:
    void Write() const;
    engine::OrderedMap<std::string, std::vector<std::string>> digests_;
};

}
