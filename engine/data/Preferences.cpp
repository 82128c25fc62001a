#include "engine/data/Preferences.hpp"
#include "engine/base/Log.hpp"
#include "engine/data/Files.hpp"
#include "engine/data/Saves.hpp"

namespace engine {

Preferences::Preferences(std::string path) : path_(std::move(path)) {
    if (FileExists(path_)) values_ = Json::Parse(ReadFile(path_));
}

std::int32_t Preferences::GetInt(std::string_view name, std::int32_t otherwise) const {
    return values_[name].IsNumber() ? values_[name].ToInt() : otherwise;
}
float Preferences::GetFloat(std::string_view name, float otherwise) const {
    return values_[name].IsNumber() ? values_[name].ToFloat() : otherwise;
}
std::string Preferences::GetText(std::string_view name, std::string otherwise) const {
    return values_[name].IsText() ? values_[name].ToText() : otherwise;
}

void Preferences::Set(std::string_view name, Json value) {
    values_.Set(name, std::move(value));
    changed_ = true;
}

void Preferences::Save() {
    if (!changed_) return;
    try {
        SaveFile(path_, values_.Write());
        changed_ = false;
    } catch (const FileError&) {
        LogError("Saving the preferences", std::current_exception());
    }
}

Preferences& ThePreferences() {
    static std::optional<Preferences> preferences;
    // A test may have moved the folder.
    const std::string path = Folders().persistent + "/Preferences.json";
    if (!preferences || preferences->Path() != path) preferences.emplace(path);
    return *preferences;
}

}
