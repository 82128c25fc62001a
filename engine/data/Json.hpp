#pragma once
#include "engine/base/Fields.hpp"
#include <variant>

// Converts records to JSON and back, using their field descriptions (engine/base/Fields.hpp).
//
//     std::string text = ToJson(row);
//     if (auto row = FromJson<TowerRow>(text)) ...
//     std::vector<TowerRow> rows = FromJson<std::vector<TowerRow>>(text).value_or(std::vector<TowerRow>());
//
// Writing is compact and complete: every field in order, enumerations as numbers, an empty std::optional as null.
// References to objects are not written.
//
// Reading is lenient: missing and null keys keep the default, unknown keys are skipped, quoted numbers are accepted,
// and enumerations may be given by name. Only text that isn't JSON is rejected.
namespace engine {

class JsonScanner;

bool ReadJson(std::string_view text, void* value, const TypeInfo& type);
void WriteJson(std::string& text, const void* value, const TypeInfo& type);
bool IsJson(std::string_view text);

template<class T>
std::optional<T> FromJson(std::string_view text) {
    std::optional<T> value(std::in_place);
    if (!ReadJson(text, &*value, TypeOf<T>())) value.reset();
    return value;
}
// Reads into an existing record: fields without a key keep their value, lists are replaced. Returns false and changes
// nothing if the text isn't JSON.
template<class T>
bool FromJson(std::string_view text, T& value) {
    return IsJson(text) && ReadJson(text, &value, TypeOf<T>());
}

template<class T>
std::string ToJson(const T& value) {
    std::string text;
    WriteJson(text, &value, TypeOf<T>());
    return text;
}

// Any JSON value, for text whose structure isn't known in advance. Looking up something that is missing gives a null
// value, which reads as "", 0 and false, so a chain of lookups needs no checks.
//
//     Json answer = Json::Parse(text);
//     int code = answer["code"].ToInt();
//     for (const Json& entry : answer["data"].Items()) names.push_back(entry["name"].ToText());
//
//     Json event;
//     event.Set("count", 3);
//     std::string text = event.Write();
class Json {
public:
    using List = std::vector<Json>;

    Json() = default;
    Json(std::nullptr_t) {}
    Json(bool value) : value_(value) {}
    Json(std::integral auto number) : value_(static_cast<std::int64_t>(number)) {}
    Json(std::floating_point auto number) : value_(static_cast<double>(number)) {}
    Json(std::string text) : value_(std::move(text)) {}
    Json(std::string_view text) : value_(std::string(text)) {}
    Json(const char* text) : value_(std::string(text)) {}
    Json(List items);

    // Null if the text isn't JSON.
    static Json Parse(std::string_view text);
    std::string Write() const;

    bool IsNull() const { return value_.index() == 0; }
    bool IsBool() const { return std::holds_alternative<bool>(value_); }
    bool IsNumber() const {
        return std::holds_alternative<std::int64_t>(value_) || std::holds_alternative<double>(value_);
    }
    bool IsText() const { return std::holds_alternative<std::string>(value_); }
    bool IsList() const { return std::holds_alternative<List>(value_); }
    bool IsObject() const { return std::holds_alternative<Object>(value_); }

    // "" for null. Numbers and decimal text convert to each other; lists and objects read as JSON text.
    std::string ToText() const;
    std::int32_t ToInt() const;
    std::int64_t ToInt64() const;
    double ToDouble() const;
    float ToFloat() const { return static_cast<float>(ToDouble()); }
    bool ToBool() const;

    const Json& operator[](std::string_view key) const;
    const Json& operator[](std::size_t index) const;
    bool Has(std::string_view key) const;
    // These turn any other value into an object or a list first.
    void Set(std::string_view key, Json value);
    void Append(Json item);

    // The entries of a list or the values of an object; empty for anything else.
    const List& Items() const;
    // An object's keys, in the order of its values.
    const std::vector<std::string>& Keys() const;

private:
    struct Object {
        std::vector<std::string> keys;
        List values;
    };
    static bool Read(JsonScanner& scanner, Json& value);
    void Write(std::string& text) const;
    std::variant<std::monostate, bool, std::int64_t, double, std::string, List, Object> value_;
};

}
