#include "framework/storage/Json.hpp"
#include "engine/base/Text.hpp"
#include "framework/storage/JsonHelper.hpp"
#include <algorithm>
#include <cmath>
#include <limits>

namespace GameFramework::Tools {
namespace {

using engine::FieldKind;
using engine::TypeInfo;

template<class T>
const T& As(const void* value) {
    return *static_cast<const T*>(value);
}
template<class T>
T& As(void* value) {
    return *static_cast<T*>(value);
}

std::string Quoted(std::string_view text) { return "\"" + JsonHelper::Escape(text) + "\""; }

template<class T, class Parse>
T Number(const JsonData& node, const Parse& parse) {
    if (auto number = parse(node.ToString())) return static_cast<T>(*number);
    throw engine::Error("\"" + node.ToString() + "\" does not fit its field");
}

// Infinity would make the whole file unreadable, as would NaN: a huge number and 0 are written instead.
template<class T>
std::string Finite(T number) {
    constexpr T Most = std::numeric_limits<T>::max() / 2; // the text of the largest one is rounded up
    return engine::ToText(std::isnan(number) ? T(0) : std::clamp(number, -Most, Most));
}

bool Writable(const void* value, const TypeInfo& type) {
    if (type.kind == FieldKind::OptionalText) return As<std::optional<std::string>>(value).has_value();
    if (type.kind == FieldKind::OptionalInt) return As<std::optional<std::int32_t>>(value).has_value();
    return true;
}

}

void Json::Write(std::string& json, const void* value, const TypeInfo& type) {
    bool first = true;
    auto writeMember = [&](const auto& write) {
        std::size_t before = json.size();
        if (!first) json += ',';
        if (write())
            first = false;
        else
            json.resize(before);
    };
    if (!Writable(value, type)) {
        json += "null";
        return;
    }
    switch (type.kind) {
    case FieldKind::Bool: json += As<bool>(value) ? "true" : "false"; break;
    case FieldKind::Enum: json += std::to_string(type.ReadEnum(value)); break;
    case FieldKind::OptionalInt:
    case FieldKind::Int32: json += std::to_string(As<std::int32_t>(value)); break;
    case FieldKind::Int64: json += std::to_string(As<std::int64_t>(value)); break;
    case FieldKind::Float: json += Finite(As<float>(value)); break;
    case FieldKind::Double: json += Finite(As<double>(value)); break;
    case FieldKind::Text: json += Quoted(As<std::string>(value)); break;
    case FieldKind::OptionalText: json += Quoted(*As<std::optional<std::string>>(value)); break;
    case FieldKind::List:
        json += '[';
        for (std::size_t i = 0, count = type.count(value); i < count; ++i)
            writeMember([&] {
                Write(json, type.at(value, i), type.element());
                return Writable(type.at(value, i), type.element());
            });
        json += ']';
        break;
    case FieldKind::Map:
        json += '{';
        type.visit(value, [&](const std::string& key, const void* member) {
            writeMember([&] {
                json += (type.textKeys ? Quoted(key) : key) + ":";
                Write(json, member, type.element());
                return Writable(member, type.element());
            });
        });
        json += '}';
        break;
    case FieldKind::Record:
        json += '{';
        for (const engine::Field& field : type.fields)
            writeMember([&] {
                json.append("\"").append(field.name) += "\":";
                Write(json, field.In(value), field.type());
                return true;
            });
        json += '}';
        break;
    default: throw engine::Error(std::string(type.name) + " cannot be stored as JSON");
    }
}

std::string Json::ToJson(const JsonData& node) {
    if (node.Type() == DataType::NUMBER) return node.ToString();
    if (node.Type() == DataType::STRING) return Quoted(node.ToString());
    if (node.Type() == DataType::BOOL) return engine::ToLower(node.ToString());
    std::vector<std::string> parts;
    bool isObject = node.Type() == DataType::OBJECT;
    if (!isObject && node.Type() != DataType::ARRAY) return {};
    for (const auto& [key, member] : node.GetObjDict())
        parts.push_back((isObject ? Quoted(key) + ":" : "") + (member ? ToJson(*member) : "null"));
    return (isObject ? "{" : "[") + engine::Join(parts, ",") + (isObject ? "}" : "]");
}

JsonData::Node Json::ToObject(std::string_view json) {
    std::string text(json);
    for (const char* lineBreak : {"\r ", "\n ", "\r", "\n"}) text = engine::Replace(text, lineBreak, "");
    try {
        return JsonHelper(text).GetJsonData();
    } catch (const engine::Error&) {
        return nullptr;
    }
}

bool Json::Map(void* value, const TypeInfo& type, const JsonData& node) {
    switch (type.kind) {
    case FieldKind::Bool: As<bool>(value) = node.ToBool(); return true;
    case FieldKind::Enum: type.WriteEnum(value, Number<std::int64_t>(node, engine::ParseInt64)); return true;
    case FieldKind::Int32: As<std::int32_t>(value) = Number<std::int32_t>(node, engine::ParseInt); return true;
    case FieldKind::OptionalInt:
        As<std::optional<std::int32_t>>(value) = Number<std::int32_t>(node, engine::ParseInt);
        return true;
    case FieldKind::Int64: As<std::int64_t>(value) = Number<std::int64_t>(node, engine::ParseInt64); return true;
    case FieldKind::Float: As<float>(value) = Number<float>(node, engine::ParseDouble); return true;
    case FieldKind::Double: As<double>(value) = Number<double>(node, engine::ParseDouble); return true;
    case FieldKind::Text: As<std::string>(value) = node.ToString(); return true;
    case FieldKind::OptionalText: As<std::optional<std::string>>(value) = node.ToString(); return true;
    case FieldKind::List: {
        type.clear(value);
        for (const JsonData::Node& element : node.GetList())
            if (element) Map(type.append(value), type.element(), *element);
        return true;
    }
    case FieldKind::Map: {
        if (node.GetObjDict().Empty()) return false;
        type.clear(value);
        for (const auto& [key, member] : node.GetObjDict())
            if (member) Map(type.insert(value, key), type.element(), *member);
        return true;
    }
    case FieldKind::Record: {
        if (type.fields.empty()) return false;
        for (const engine::Field& field : type.fields)
            if (JsonData::Node member = node.Get(std::string(field.name))) Map(field.In(value), field.type(), *member);
        return true;
    }
    default: return false;
    }
}

}
