#pragma once
#include <string>

namespace GameFramework {

// A component that shows something by a key in the language tables. When the language changes, UIModule refreshes those
// on its canvas.
class IUILang {
public:
    virtual ~IUILang() = default;
    virtual std::string Key() const = 0;
    virtual void SetKey(const std::string& key) = 0;
    virtual std::string Value() const = 0;
    virtual void SetValue(const std::string& value) = 0;
    // Looks the key up again.
    virtual void Refresh() = 0;
};

}
