#include "engine/base/Value.hpp"
#include "engine/base/Numbers.hpp"
#include "engine/base/Text.hpp"
#include "engine/base/TypeName.hpp"

namespace engine {
namespace {

// "engine.SceneObject"
std::string ClassName(const std::type_info& type) { return DottedName(TypeName(type)); }

}

template<class Use>
bool Value::UseNumber(const Use& use) const {
    auto used = [&]<class... Numbers>(std::type_identity<Numbers>...) {
        return ((Find<Numbers>() && (use(*Find<Numbers>()), true)) || ...);
    };
    if (enumType_) return use(enumNumber_), true;
    return used(std::type_identity<std::int32_t>(), std::type_identity<std::int64_t>(), std::type_identity<float>(),
                std::type_identity<double>(), std::type_identity<bool>(), std::type_identity<std::uint32_t>(),
                std::type_identity<std::uint64_t>(), std::type_identity<long long>(),
                std::type_identity<std::int16_t>(), std::type_identity<std::uint16_t>(),
                std::type_identity<std::int8_t>(), std::type_identity<std::uint8_t>(), std::type_identity<char>());
}

bool Value::IsNumber() const {
    return !Is<bool>() && UseNumber([](auto) {});
}

std::int32_t Value::ToInt() const {
    return static_cast<std::int32_t>(std::clamp<std::int64_t>(ToInt64(), INT32_MIN, INT32_MAX));
}

std::int64_t Value::ToInt64() const {
    std::int64_t number = 0;
    if (UseNumber([&](auto value) {
            if constexpr (std::is_floating_point_v<decltype(value)>)
                number = Truncate<std::int64_t>(value);
            else
                number = static_cast<std::int64_t>(value);
        }))
        return number;
    if (const auto* text = Find<std::string>())
        if (auto whole = ParseInt64(*text)) return *whole;
    return Truncate<std::int64_t>(ToDouble());
}

double Value::ToDouble() const {
    double number = 0;
    if (UseNumber([&](auto value) { number = static_cast<double>(value); })) return number;
    const auto* text = Find<std::string>();
    return text ? ParseDouble(*text).value_or(0) : 0;
}

bool Value::ToBool() const {
    const auto* text = Find<std::string>();
    return (text && ToLower(Trim(*text)) == "true") || ToDouble() != 0;
}

std::string Value::ToText() const {
    if (IsNull()) return "null";
    if (const auto* text = Find<std::string>()) return *text;
    if (const auto* flag = Find<bool>()) return *flag ? "True" : "False";
    if (enumType_)
        for (const TypeInfo::EnumValue& named : enumType_->values)
            if (named.value == enumNumber_) return std::string(named.name);
    std::string text;
    if (UseNumber([&](auto number) { text = engine::ToText(number); })) return text;
    if (const Object* object = Target()) return ClassName(typeid(*object));
    return Is<Ref<Object>>() ? "null" : ClassName(any_.type());
}

Object* Value::Target() const {
    if (const auto* object = Find<Ref<Object>>()) return object->Get();
    const auto* owned = Find<Own<Counted>>();
    return owned ? owned->Get() : nullptr;
}

void Value::ThrowWrongType(const std::type_info& wanted) const {
    throw Error("The value is no " + ClassName(wanted) + " but " + (IsNull() ? "null" : ClassName(any_.type())));
}

}
