#pragma once
#include "engine/data/Json.hpp"

namespace content {

// The look of all screens: content/theme.json.
class Theme {
public:
    explicit Theme(std::string_view json) : json_(engine::Json::Parse(json)) {}

    // Fills {top}, {face}, {edge}, {line} and {shine} in a text with the colours of a palette. Without a palette the
    // text must not contain them.
    std::string Fill(std::string text, std::string_view palette) const;

    const engine::Json& operator[](std::string_view key) const { return json_[key]; }

private:
    engine::Json json_;
};

}
