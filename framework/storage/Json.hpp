#pragma once
#include "engine/base/Fields.hpp"
#include "framework/storage/JsonData.hpp"

namespace GameFramework::Tools {

// JSON in the one compact form that stored settings and items have: digests compare these texts and files of existing
// players have it. Everything else uses engine/data/Json.hpp.
//
// It knows no escapes. Line breaks vanish from texts, with one blank that follows; a text with a double quote carries
// its quotes and backslashes as \u0022 and \u005c. Reading is lenient and cuts a broken text where it breaks.
struct Json {
    template<class T>
    static std::string ToJson(const T& value) {
        std::string text;
        Write(text, &value, engine::TypeOf<T>());
        return text;
    }
    static std::string ToJson(const JsonData& node);

    // None for a text that is no object or array, or holds a number that is none.
    static JsonData::Node ToObject(std::string_view json);
    // Fields without a member keep their value. Raises Error for a member that does not fit its field, such as a
    // fraction for a whole number.
    template<class T>
    static std::optional<T> ToObject(std::string_view json) {
        JsonData::Node node = ToObject(json);
        return node ? GetT<T>(*node) : std::nullopt;
    }
    // The same from a part of a text that was read already.
    template<class T>
    static std::optional<T> GetT(const JsonData& node) {
        std::optional<T> value(std::in_place);
        if (!Map(&*value, engine::TypeOf<T>(), node)) value.reset();
        return value;
    }

private:
    static void Write(std::string& json, const void* value, const engine::TypeInfo& type);
    // False when the node gives no value of this type.
    static bool Map(void* value, const engine::TypeInfo& type, const JsonData& node);
};

}
