#pragma once
#include "engine/base/Fields.hpp"
#include "framework/storage/JsonData.hpp"

namespace GameFramework::Tools {

// JSON in the compact form that stored settings and items have: digests compare these texts, and existing players'
// files contain them. Everything else uses engine/data/Json.hpp.
//
// There are no ordinary escapes. Line breaks are dropped from texts, together with one space after them. Only texts
// with a double quote are escaped: their quotes and backslashes become \u0022 and \u005c. Reading is lenient and cuts a
// broken text where it breaks.
struct Json {
    template<class T>
    static std::string ToJson(const T& value) {
        std::string text;
        Write(text, &value, engine::TypeOf<T>());
        return text;
    }
    static std::string ToJson(const JsonData& node);

    // Null if the text isn't an object or array, or contains a malformed number.
    static JsonData::Node ToObject(std::string_view json);
    // Fields missing from the text keep their default. Throws Error if a value doesn't fit its field, such as a
    // fraction for a whole number.
    template<class T>
    static std::optional<T> ToObject(std::string_view json) {
        JsonData::Node node = ToObject(json);
        return node ? GetT<T>(*node) : std::nullopt;
    }
    // The same, from part of a text that has already been parsed.
    template<class T>
    static std::optional<T> GetT(const JsonData& node) {
        std::optional<T> value(std::in_place);
        if (!Map(&*value, engine::TypeOf<T>(), node)) value.reset();
        return value;
    }

private:
    static void Write(std::string& json, const void* value, const engine::TypeInfo& type);
    // False if the node has no value of this type.
    static bool Map(void* value, const engine::TypeInfo& type, const JsonData& node);
};

}
