#pragma once
#include "engine/base/Callback.hpp"
#include "engine/base/Math.hpp"
#include <boost/describe/bases.hpp>
#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>
#include <boost/describe/enumerators.hpp>
#include <boost/describe/members.hpp>
#include <optional>
#include <span>
#include <string>
#include <vector>

// One line describes a class. Saving, tables, templates, copying and the debugger all use that description.
//
//     struct TowerRow { int id = 0; std::string name; std::vector<int> costs; };
//     BOOST_DESCRIBE_STRUCT(TowerRow, (), (id, name, costs))
//
// Records are structs with public fields only (private ones would be listed out of order). Fields are saved in the
// order listed; one that isn't listed is neither saved nor copied. A component's private member `color_` is called
// "color".
namespace engine {

struct TypeInfo;

struct Field {
    std::string_view name;
    const TypeInfo& (*type)();
    std::uint32_t offset;

    void* In(void* record) const { return static_cast<char*>(record) + offset; }
    const void* In(const void* record) const { return static_cast<const char*>(record) + offset; }
};

enum class FieldKind : std::uint8_t {
    Bool,
    Int32,
    Int64,
    Float,
    Double,
    Text,
    OptionalText, // may be absent, which is not the same as empty
    OptionalInt,
    Enum,
    Vec2,
    Vec3,
    Color,
    Reference, // Ref<T> to an object, component or asset
    List,
    Map, // with text or int keys, in insertion order
    Record,
    Other, // copied as a whole, not saved
};

// What generic readers and writers need to know about a type, so that they needn't be templates.
struct TypeInfo {
    FieldKind kind = FieldKind::Other;
    std::string_view name;
    std::uint32_t size = 0;
    void (*assign)(void* to, const void* from) = nullptr;

    // Records: their own fields first, then those of their bases.
    std::vector<Field> fields;
    const Field* Find(std::string_view fieldName) const;

    // Enumerations, in source order.
    struct EnumValue {
        std::string_view name;
        std::int64_t value;
    };
    std::span<const EnumValue> values;
    bool isSigned = true;
    std::int64_t ReadEnum(const void* value) const;
    void WriteEnum(void* value, std::int64_t number) const;

    // Lists and maps.
    const TypeInfo& (*element)() = nullptr;
    void (*clear)(void* container) = nullptr;
    // Lists only.
    std::size_t (*count)(const void* list) = nullptr;
    void* (*append)(void* list) = nullptr;
    const void* (*at)(const void* list, std::size_t index) = nullptr;
    // Maps only. Keys are passed as text.
    bool textKeys = true;
    void* (*insert)(void* map, std::string_view key) = nullptr;
    using Visit = std::function<void(const std::string& key, const void* value)>;
    void (*visit)(const void* map, const Visit& visit) = nullptr;

    // References.
    Object* (*getObject)(const void* reference) = nullptr;
    // False when the object is of another class.
    bool (*setObject)(void* reference, Object* object) = nullptr;
};

template<class T>
const TypeInfo& TypeOf();

}

#include "engine/base/FieldsDetail.hpp"
