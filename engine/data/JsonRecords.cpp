// Reads records from JSON and writes them, using their field tables.
#include "engine/base/Text.hpp"
#include "engine/data/Json.hpp"
#include "engine/data/JsonScanner.hpp"
#include <algorithm>

namespace engine {
namespace {

template<class T>
T& As(void* value) {
    return *static_cast<T*>(value);
}
template<class T>
const T& As(const void* value) {
    return *static_cast<const T*>(value);
}

// Vectors and colours are stored as objects with these float members.
constexpr std::string_view FloatNames(FieldKind kind) {
    return kind == FieldKind::Vec2 ? "xy" : kind == FieldKind::Vec3 ? "xyz" : "rgba";
}

class RecordReader {
public:
    explicit RecordReader(std::string_view text) : scanner_(text) {}
    bool Read(void* value, const TypeInfo& type);
    bool AtEnd() { return scanner_.AtEnd(); }

private:
    template<class N>
    bool ReadNumber(N& number);
    bool ReadText(std::string& text);
    bool ReadEnum(void* value, const TypeInfo& type);
    bool ReadFloats(float* floats, std::string_view names);
    bool ReadList(void* list, const TypeInfo& type);
    bool ReadMap(void* map, const TypeInfo& type);
    bool ReadRecord(void* record, const TypeInfo& type);
    bool ReadNull(void* value, const TypeInfo& type);
    JsonScanner scanner_;
};

bool RecordReader::Read(void* value, const TypeInfo& type) {
    if (scanner_.Next() == 'n') return ReadNull(value, type);
    switch (type.kind) {
    case FieldKind::Bool: {
        int number = As<bool>(value);
        if (!ReadNumber(number)) return false;
        As<bool>(value) = number != 0;
        return true;
    }
    case FieldKind::Int32: return ReadNumber(As<std::int32_t>(value));
    case FieldKind::Int64: return ReadNumber(As<std::int64_t>(value));
    case FieldKind::Float: return ReadNumber(As<float>(value));
    case FieldKind::Double: return ReadNumber(As<double>(value));
    case FieldKind::Text: return ReadText(As<std::string>(value));
    case FieldKind::OptionalText: return ReadText(As<std::optional<std::string>>(value).emplace());
    case FieldKind::OptionalInt: return ReadNumber(As<std::optional<std::int32_t>>(value).emplace());
    case FieldKind::Enum: return ReadEnum(value, type);
    case FieldKind::Vec2:
    case FieldKind::Vec3:
    case FieldKind::Color: return ReadFloats(static_cast<float*>(value), FloatNames(type.kind));
    case FieldKind::List: return ReadList(value, type);
    case FieldKind::Map: return ReadMap(value, type);
    case FieldKind::Record: return ReadRecord(value, type);
    default: return scanner_.Skip();
    }
}

bool RecordReader::ReadNull(void* value, const TypeInfo& type) {
    switch (type.kind) {
    case FieldKind::Text: As<std::string>(value).clear(); break;
    case FieldKind::OptionalText: As<std::optional<std::string>>(value).reset(); break;
    case FieldKind::OptionalInt: As<std::optional<std::int32_t>>(value).reset(); break;
    case FieldKind::List:
    case FieldKind::Map: type.clear(value); break;
    default: break;
    }
    return scanner_.TakeWord("null");
}

template<class N>
bool RecordReader::ReadNumber(N& number) {
    switch (scanner_.Next()) {
    case 't': number = 1; return scanner_.TakeWord("true");
    case 'f': number = 0; return scanner_.TakeWord("false");
    case '"': {
        std::string text;
        if (!scanner_.ReadText(text)) return false;
        ConvertNumber(Trim(text), number);
        return true;
    }
    case '[':
    case '{': return scanner_.Skip();
    default: return ConvertNumber(scanner_.TakeNumber(), number);
    }
}

bool RecordReader::ReadText(std::string& text) {
    switch (scanner_.Next()) {
    case '"': return scanner_.ReadText(text);
    case '[':
    case '{': return scanner_.Skip();
    case 't': text = "true"; return scanner_.TakeWord(text);
    case 'f': text = "false"; return scanner_.TakeWord(text);
    default: {
        double number = 0;
        text = scanner_.TakeNumber();
        return ConvertNumber(text, number);
    }
    }
}

bool RecordReader::ReadEnum(void* value, const TypeInfo& type) {
    std::int64_t number = type.ReadEnum(value);
    if (scanner_.Next() == '"') {
        std::string name;
        if (!scanner_.ReadText(name)) return false;
        auto named = std::ranges::find(type.values, name, &TypeInfo::EnumValue::name);
        if (named != type.values.end())
            number = named->value;
        else
            ConvertNumber(name, number);
    } else if (!ReadNumber(number)) {
        return false;
    }
    type.WriteEnum(value, number);
    return true;
}

bool RecordReader::ReadFloats(float* floats, std::string_view names) {
    if (scanner_.Next() != '{') return scanner_.Skip();
    return scanner_.ReadItems('{', '}', [&] {
        std::string_view key;
        if (!scanner_.ReadKey(key)) return false;
        std::size_t index = key.size() == 1 ? names.find(key) : std::string_view::npos;
        return index == std::string_view::npos ? scanner_.Skip() : ReadNumber(floats[index]);
    });
}

bool RecordReader::ReadList(void* list, const TypeInfo& type) {
    if (scanner_.Next() != '[') return scanner_.Skip();
    type.clear(list);
    const TypeInfo& element = type.element();
    return scanner_.ReadItems('[', ']', [&] { return Read(type.append(list), element); });
}

bool RecordReader::ReadMap(void* map, const TypeInfo& type) {
    if (scanner_.Next() != '{') return scanner_.Skip();
    type.clear(map);
    const TypeInfo& element = type.element();
    return scanner_.ReadItems('{', '}', [&] {
        std::string_view key;
        return scanner_.ReadKey(key) && Read(type.insert(map, key), element);
    });
}

bool RecordReader::ReadRecord(void* record, const TypeInfo& type) {
    if (scanner_.Next() != '{') return scanner_.Skip();
    // Most texts keep the fields' order, so the search starts after the last one found.
    std::size_t next = 0;
    const std::size_t count = type.fields.size();
    return scanner_.ReadItems('{', '}', [&] {
        std::string_view key;
        if (!scanner_.ReadKey(key)) return false;
        for (std::size_t tried = 0; tried < count; ++tried) {
            const Field& field = type.fields[next];
            next = next + 1 == count ? 0 : next + 1;
            if (field.name == key) return Read(field.In(record), field.type());
        }
        return scanner_.Skip();
    });
}

// Calls write for each entry, with commas between.
template<class Write>
void WriteItems(std::string& text, std::size_t count, const Write& write) {
    for (std::size_t i = 0; i < count; ++i) {
        if (i > 0) text += ',';
        write(i);
    }
}

bool IsSaved(FieldKind kind) { return kind != FieldKind::Reference && kind != FieldKind::Other; }

}

bool ReadJson(std::string_view text, void* value, const TypeInfo& type) {
    RecordReader reader(text);
    return reader.Read(value, type) && reader.AtEnd();
}

bool IsJson(std::string_view text) {
    JsonScanner scanner(text);
    return scanner.Skip() && scanner.AtEnd();
}

void WriteJson(std::string& text, const void* value, const TypeInfo& type) {
    switch (type.kind) {
    case FieldKind::Bool: text += As<bool>(value) ? "true" : "false"; break;
    case FieldKind::Int32: WriteJsonNumber(text, std::int64_t(As<std::int32_t>(value))); break;
    case FieldKind::Int64: WriteJsonNumber(text, As<std::int64_t>(value)); break;
    case FieldKind::Float: WriteJsonNumber(text, As<float>(value)); break;
    case FieldKind::Double: WriteJsonNumber(text, As<double>(value)); break;
    case FieldKind::Text: WriteJsonText(text, As<std::string>(value)); break;
    case FieldKind::Enum: WriteJsonNumber(text, type.ReadEnum(value)); break;
    case FieldKind::OptionalText:
        if (const auto& optional = As<std::optional<std::string>>(value))
            WriteJsonText(text, *optional);
        else
            text += "null";
        break;
    case FieldKind::OptionalInt:
        if (const auto& optional = As<std::optional<std::int32_t>>(value))
            WriteJsonNumber(text, std::int64_t(*optional));
        else
            text += "null";
        break;
    case FieldKind::Vec2:
    case FieldKind::Vec3:
    case FieldKind::Color: {
        std::string_view names = FloatNames(type.kind);
        text += '{';
        WriteItems(text, names.size(), [&](std::size_t i) {
            ((text += '"') += names[i]) += "\":";
            WriteJsonNumber(text, static_cast<const float*>(value)[i]);
        });
        text += '}';
        break;
    }
    case FieldKind::List:
        text += '[';
        WriteItems(text, type.count(value), [&](std::size_t i) { WriteJson(text, type.at(value, i), type.element()); });
        text += ']';
        break;
    case FieldKind::Map:
        text += '{';
        type.visit(value, [&](const std::string& key, const void* element) {
            if (text.back() != '{') text += ',';
            WriteJsonText(text, key);
            text += ':';
            WriteJson(text, element, type.element());
        });
        text += '}';
        break;
    case FieldKind::Record: {
        text += '{';
        for (const Field& field : type.fields) {
            if (!IsSaved(field.type().kind)) continue;
            if (text.back() != '{') text += ',';
            ((text += '"') += field.name) += "\":";
            WriteJson(text, field.In(value), field.type());
        }
        text += '}';
        break;
    }
    default: text += "null";
    }
}

}
