#pragma once
#include "engine/data/Json.hpp"

namespace engine {

// A few small values, by name, that this device keeps between runs.
//
//     int language = ThePreferences().GetInt("Language", -1);
//     ThePreferences().Set("Language", 3);
//
// Save writes changes to disk; the application also calls it when it is paused and when it quits.
class Preferences {
public:
    explicit Preferences(std::string path);
    const std::string& Path() const { return path_; }

    std::int32_t GetInt(std::string_view name, std::int32_t otherwise = 0) const;
    float GetFloat(std::string_view name, float otherwise = 0) const;
    std::string GetText(std::string_view name, std::string otherwise = {}) const;
    void Set(std::string_view name, Json value);
    // If the disk refuses, that is logged.
    void Save();

private:
    std::string path_;
    Json values_;
    bool changed_ = false;
};

// The application's own preferences, in its persistent folder.
Preferences& ThePreferences();

}
