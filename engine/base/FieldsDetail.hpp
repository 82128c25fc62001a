#pragma once
// How TypeOf<T> builds its table. Only constants are instantiated for each member, so that a hundred records compile in
// seconds; ordinary functions elsewhere do the work.
#include "engine/base/OrderedMap.hpp"

namespace engine {

namespace detail {

template<class T>
struct IsList : std::false_type {};
template<class T>
struct IsList<std::vector<T>> : std::true_type {};
template<class T>
struct IsMap : std::false_type {};
template<class K, class V>
struct IsMap<OrderedMap<K, V>> : std::true_type {};
template<class T>
struct IsReference : std::false_type {};
template<class T>
struct IsReference<Ref<T>> : std::true_type {
    using Target = T;
};

template<class T>
constexpr FieldKind KindOf() {
    // Such a field would never be saved, and nobody would notice.
    static_assert(!std::is_arithmetic_v<T> || std::is_same_v<T, bool> || std::is_same_v<T, std::int32_t> ||
                      std::is_same_v<T, std::int64_t> || std::is_floating_point_v<T>,
                  "Describe numbers as bool, int, std::int64_t, float or double");
    if constexpr (std::is_same_v<T, bool>) return FieldKind::Bool;
    else if constexpr (std::is_same_v<T, std::int32_t>) return FieldKind::Int32;
    else if constexpr (std::is_same_v<T, std::int64_t>) return FieldKind::Int64;
    else if constexpr (std::is_same_v<T, float>) return FieldKind::Float;
    else if constexpr (std::is_same_v<T, double>) return FieldKind::Double;
    else if constexpr (std::is_same_v<T, std::string>) return FieldKind::Text;
    else if constexpr (std::is_same_v<T, std::optional<std::string>>) return FieldKind::OptionalText;
    else if constexpr (std::is_same_v<T, std::optional<std::int32_t>>) return FieldKind::OptionalInt;
    else if constexpr (std::is_same_v<T, Vec2>) return FieldKind::Vec2;
    else if constexpr (std::is_same_v<T, Vec3>) return FieldKind::Vec3;
    else if constexpr (std::is_same_v<T, Color>) return FieldKind::Color;
    else if constexpr (std::is_enum_v<T>) return FieldKind::Enum;
    else if constexpr (IsReference<T>::value) return FieldKind::Reference;
    else if constexpr (IsList<T>::value) return FieldKind::List;
    else if constexpr (IsMap<T>::value) return FieldKind::Map;
    else if constexpr (boost::describe::has_describe_members<T>::value) return FieldKind::Record;
    else return FieldKind::Other;
}

// A pointer to a data member is the member's offset.
struct RawField {
    const char* name;
    const TypeInfo& (*type)();
    std::ptrdiff_t offset;
};
void AddFields(TypeInfo& type, std::span<const RawField> fields, std::ptrdiff_t base);

template<class T, class Member>
using MemberType = std::remove_cvref_t<decltype(std::declval<T&>().*Member::pointer)>;

template<class T, template<class...> class List, class... Members>
void AddOwnFields(TypeInfo& type, std::ptrdiff_t base, List<Members...>) {
    if constexpr (sizeof...(Members) > 0) {
        static const RawField fields[] = {
            {Members::name, &TypeOf<MemberType<T, Members>>, __builtin_bit_cast(std::ptrdiff_t, Members::pointer)}...};
        AddFields(type, fields, base);
    }
}

template<class T>
void AddAllFields(TypeInfo& type, std::ptrdiff_t base);

template<class T, template<class...> class List, class... Bases>
void AddBaseFields(TypeInfo& type, std::ptrdiff_t base, List<Bases...>) {
    // The base's offset within the object, measured at a made-up address.
    constexpr std::uintptr_t somewhere = 0x10000;
    (AddAllFields<typename Bases::type>(
         type, base + static_cast<std::ptrdiff_t>(
                          reinterpret_cast<std::uintptr_t>(static_cast<typename Bases::type*>(reinterpret_cast<T*>(somewhere))) -
                          somewhere)),
     ...);
}

template<class T>
void AddAllFields(TypeInfo& type, std::ptrdiff_t base) {
    if constexpr (boost::describe::has_describe_members<T>::value) {
        AddOwnFields<T>(type, base, boost::describe::describe_members<T, boost::describe::mod_any_access>{});
        AddBaseFields<T>(type, base, boost::describe::describe_bases<T, boost::describe::mod_any_access>{});
    }
}

template<class E, template<class...> class List, class... Values>
std::span<const TypeInfo::EnumValue> EnumValues(List<Values...>) {
    static constexpr TypeInfo::EnumValue values[] = {{Values::name, static_cast<std::int64_t>(Values::value)}...};
    return values;
}

template<class T>
void DescribeList(TypeInfo& type) {
    using Element = typename T::value_type;
    type.element = &TypeOf<Element>;
    type.clear = [](void* list) { static_cast<T*>(list)->clear(); };
    type.count = [](const void* list) { return static_cast<const T*>(list)->size(); };
    type.append = [](void* list) -> void* { return &static_cast<T*>(list)->emplace_back(); };
    type.at = [](const void* list, std::size_t index) -> const void* { return &(*static_cast<const T*>(list))[index]; };
}

template<class T>
void DescribeMap(TypeInfo& type) {
    using Key = typename T::key_type;
    type.element = &TypeOf<typename T::mapped_type>;
    type.clear = [](void* map) { static_cast<T*>(map)->Clear(); };
    type.textKeys = std::is_same_v<Key, std::string>;
    type.insert = [](void* map, std::string_view key) -> void* {
        if constexpr (std::is_same_v<Key, std::string>)
            return &(*static_cast<T*>(map))[std::string(key)];
        else
            return &(*static_cast<T*>(map))[static_cast<Key>(std::strtoll(std::string(key).c_str(), nullptr, 10))];
    };
    type.visit = [](const void* map, const TypeInfo::Visit& visit) {
        for (const auto& [key, value] : *static_cast<const T*>(map))
            if constexpr (std::is_same_v<Key, std::string>)
                visit(key, &value);
            else
                visit(std::to_string(static_cast<std::int64_t>(key)), &value);
    };
}

template<class T>
TypeInfo Describe() {
    TypeInfo type;
    type.kind = KindOf<T>();
    type.size = sizeof(T);
    if constexpr (std::is_copy_assignable_v<T>)
        type.assign = [](void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); };
    if constexpr (std::is_class_v<T> || std::is_enum_v<T>) type.name = TypeName<T>();
    if constexpr (KindOf<T>() == FieldKind::Enum) {
        type.isSigned = std::is_signed_v<std::underlying_type_t<T>>;
        if constexpr (boost::describe::has_describe_enumerators<T>::value)
            type.values = EnumValues<T>(boost::describe::describe_enumerators<T>{});
    } else if constexpr (KindOf<T>() == FieldKind::List) {
        DescribeList<T>(type);
    } else if constexpr (KindOf<T>() == FieldKind::Map) {
        DescribeMap<T>(type);
    } else if constexpr (KindOf<T>() == FieldKind::Reference) {
        using Target = typename IsReference<T>::Target;
        type.name = TypeName<Target>();
        type.getObject = [](const void* reference) -> Object* {
            return dynamic_cast<Object*>(static_cast<const T*>(reference)->Get());
        };
        type.setObject = [](void* reference, Object* object) {
            auto* target = dynamic_cast<Target*>(object);
            *static_cast<T*>(reference) = target;
            return target != nullptr || object == nullptr;
        };
    }
    return type;
}

}

template<class T>
const TypeInfo& TypeOf() {
    // The fields are added once the table exists, since a record may hold a list of its own type.
    static TypeInfo& type = *new TypeInfo(detail::Describe<T>());
    if constexpr (detail::KindOf<T>() == FieldKind::Record) {
        static const bool complete = (detail::AddAllFields<T>(type, 0), true);
        static_cast<void>(complete);
    }
    return type;
}

}
