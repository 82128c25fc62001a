#include "engine/data/Json.hpp"
#include "engine/base/Numbers.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/JsonScanner.hpp"
#include <algorithm>

namespace engine {

Json::Json(List items) : value_(std::move(items)) {}

Json Json::Parse(std::string_view text) {
    JsonScanner scanner(text);
    Json value;
    return Read(scanner, value) && scanner.AtEnd() ? value : Json();
}

bool Json::Read(JsonScanner& scanner, Json& value) {
    switch (scanner.Next()) {
    case '"': return scanner.ReadText(value.value_.emplace<std::string>());
    case '{': {
        Object& object = value.value_.emplace<Object>();
        return scanner.ReadItems('{', '}', [&] {
            std::string_view key;
            if (!scanner.ReadKey(key)) return false;
            object.keys.emplace_back(key);
            return Read(scanner, object.values.emplace_back());
        });
    }
    case '[': {
        List& items = value.value_.emplace<List>();
        return scanner.ReadItems('[', ']', [&] { return Read(scanner, items.emplace_back()); });
    }
    case 't': value = true; return scanner.TakeWord("true");
    case 'f': value = false; return scanner.TakeWord("false");
    case 'n': return scanner.TakeWord("null");
    default: {
        std::string_view token = scanner.TakeNumber();
        if (auto whole = ParseInt64(token)) {
            value = *whole;
            return true;
        }
        return ConvertNumber(token, value.value_.emplace<double>());
    }
    }
}

std::string Json::Write() const {
    std::string text;
    Write(text);
    return text;
}

void Json::Write(std::string& text) const {
    if (IsText()) {
        WriteJsonText(text, std::get<std::string>(value_));
    } else if (const auto* whole = std::get_if<std::int64_t>(&value_)) {
        WriteJsonNumber(text, *whole);
    } else if (const auto* number = std::get_if<double>(&value_)) {
        WriteJsonNumber(text, *number);
    } else if (const auto* flag = std::get_if<bool>(&value_)) {
        text += *flag ? "true" : "false";
    } else if (IsNull()) {
        text += "null";
    } else {
        text += IsList() ? '[' : '{';
        for (std::size_t i = 0; i < Items().size(); ++i) {
            if (i > 0) text += ',';
            if (IsObject()) {
                WriteJsonText(text, Keys()[i]);
                text += ':';
            }
            Items()[i].Write(text);
        }
        text += IsList() ? ']' : '}';
    }
}

std::string Json::ToText() const {
    if (const auto* text = std::get_if<std::string>(&value_)) return *text;
    if (const auto* whole = std::get_if<std::int64_t>(&value_)) return engine::ToText(*whole);
    if (const auto* number = std::get_if<double>(&value_)) return engine::ToText(*number);
    if (const auto* flag = std::get_if<bool>(&value_)) return *flag ? "True" : "False";
    return IsNull() ? std::string() : Write();
}

std::int32_t Json::ToInt() const {
    std::int64_t number = ToInt64();
    return static_cast<std::int32_t>(std::clamp<std::int64_t>(number, INT32_MIN, INT32_MAX));
}

std::int64_t Json::ToInt64() const {
    if (const auto* whole = std::get_if<std::int64_t>(&value_)) return *whole;
    if (const auto* text = std::get_if<std::string>(&value_))
        if (auto whole = ParseInt64(*text)) return *whole;
    return Truncate<std::int64_t>(ToDouble());
}

double Json::ToDouble() const {
    if (const auto* number = std::get_if<double>(&value_)) return *number;
    if (const auto* whole = std::get_if<std::int64_t>(&value_)) return static_cast<double>(*whole);
    if (const auto* flag = std::get_if<bool>(&value_)) return *flag;
    if (const auto* text = std::get_if<std::string>(&value_)) return ParseDouble(*text).value_or(0);
    return 0;
}

bool Json::ToBool() const {
    if (const auto* text = std::get_if<std::string>(&value_)) return ToLower(*text) == "true" || ToDouble() != 0;
    return ToDouble() != 0;
}

const Json& Json::operator[](std::string_view key) const {
    static const Json missing;
    // Backwards, because the last of several equal keys counts.
    for (std::size_t i = Keys().size(); i-- > 0;)
        if (Keys()[i] == key) return Items()[i];
    return missing;
}

const Json& Json::operator[](std::size_t index) const {
    static const Json missing;
    return index < Items().size() ? Items()[index] : missing;
}

bool Json::Has(std::string_view key) const { return std::ranges::find(Keys(), key) != Keys().end(); }

void Json::Set(std::string_view key, Json value) {
    if (!IsObject()) value_ = Object();
    auto& object = std::get<Object>(value_);
    auto found = std::ranges::find(object.keys, key);
    if (found == object.keys.end()) {
        object.keys.emplace_back(key);
        object.values.push_back(std::move(value));
    } else {
        object.values[static_cast<std::size_t>(found - object.keys.begin())] = std::move(value);
    }
}

void Json::Append(Json item) {
    if (!IsList()) value_ = List();
    std::get<List>(value_).push_back(std::move(item));
}

const Json::List& Json::Items() const {
    static const List none;
    if (const auto* object = std::get_if<Object>(&value_)) return object->values;
    const auto* items = std::get_if<List>(&value_);
    return items ? *items : none;
}

const std::vector<std::string>& Json::Keys() const {
    static const std::vector<std::string> none;
    const auto* object = std::get_if<Object>(&value_);
    return object ? object->keys : none;
}

}
