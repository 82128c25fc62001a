#pragma once
#include "engine/base/Fields.hpp"
#include <algorithm>
#include <any>
#include <limits>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

namespace engine {
namespace detail {

// The callback type that holds a lambda; the lambda's result is dropped.
template<class R, class F, class... A>
Callback<void(A...)> CallbackFor(R (F::*)(A...) const);
template<class R, class F, class... A>
Callback<void(A...)> CallbackFor(R (F::*)(A...));
template<class F>
constexpr bool IsCallback = false;
template<class Signature>
constexpr bool IsCallback<Callback<Signature>> = true;
template<class F>
concept Lambda = !IsCallback<F> && requires { CallbackFor(&F::operator()); };

}

// A value of any type, for messages, the arguments of screens and loosely typed data. Types are strict: an int is not
// an int64. As<T>() throws for any other type; ToInt and the like convert numbers and decimal text.
//
//     Value v = 5;
//     v.Is<int>(); v.As<int>(); v.ToDouble(); v.ToText();
//
// A lambda is stored as a callback with its parameters: [](int place) {...} as Callback<void(int)>.
class Value {
public:
    Value() = default;
    Value(std::nullptr_t) {}
    Value(const char* text) : any_(std::string(text)) {}
    Value(std::string_view text) : any_(std::string(text)) {}
    // An object is stored as Ref<Object>; a Counted one that should stay alive, as Own<Counted>.
    template<class T>
        requires std::convertible_to<T*, Object*>
    Value(T* object) : any_(Ref<Object>(object)) {}
    template<class T>
    Value(Ref<T> object) : any_(Ref<Object>(dynamic_cast<Object*>(object.Get()))) {}
    template<class T>
    Value(Own<T> object) : any_(Own<Counted>(object)) {}
    template<class T, class Base, class... A>
    Value(T* target, void (Base::*operation)(A...)) : any_(Callback<void(A...)>(target, operation)) {}
    template<class F>
        requires detail::Lambda<std::remove_cvref_t<F>>
    Value(F&& function)
        : any_(decltype(detail::CallbackFor(&std::remove_cvref_t<F>::operator()))(std::forward<F>(function))) {}
    template<class T>
        requires(!std::is_pointer_v<std::decay_t<T>> && !std::is_member_pointer_v<std::decay_t<T>> &&
                 !detail::Lambda<std::remove_cvref_t<T>> && !std::same_as<std::remove_cvref_t<T>, Value> &&
                 !std::same_as<std::remove_cvref_t<T>, std::any> && std::copy_constructible<std::remove_cvref_t<T>>)
    Value(T&& value) : any_(std::forward<T>(value)) {
        if constexpr (std::is_enum_v<std::remove_cvref_t<T>>) {
            enumType_ = &TypeOf<std::remove_cvref_t<T>>();
            enumNumber_ = static_cast<std::int64_t>(*Find<std::remove_cvref_t<T>>());
        }
    }

    bool IsNull() const { return !any_.has_value(); }
    template<class T>
    bool Is() const {
        return Find<T>() != nullptr;
    }
    // Throws Error if the value is of another type.
    template<class T>
    const T& As() const {
        if (const T* value = Find<T>()) return *value;
        ThrowWrongType(typeid(T));
    }
    // The object as a T; null if the value isn't an object, or the object is gone or of another class.
    template<class T>
    Ref<T> AsObject() const {
        return Ref<T>(dynamic_cast<T*>(Target()));
    }

    // These never throw: numbers are converted (towards zero, clamped), decimal text is parsed, anything else gives 0
    // or false.
    std::int32_t ToInt() const;
    std::int64_t ToInt64() const;
    float ToFloat() const { return static_cast<float>(ToDouble()); }
    double ToDouble() const;
    bool ToBool() const;
    // True for an enumeration, too, but not for a bool.
    bool IsNumber() const;
    // "null", "True", "False", numbers in the general format, enumerations by name, text unchanged, anything else as
    // its class name.
    std::string ToText() const;

private:
    template<class T>
    const T* Find() const {
        return std::any_cast<T>(&any_);
    }
    Object* Target() const;
    [[noreturn]] void ThrowWrongType(const std::type_info& wanted) const;
    // Calls `use` with the value as a number, if it is one.
    template<class Use>
    bool UseNumber(const Use& use) const;
    std::any any_;
    const TypeInfo* enumType_ = nullptr;
    std::int64_t enumNumber_ = 0;
};

// The arguments of a message or of a screen that opens. Missing ones read as null.
class Values : public std::vector<Value> {
public:
    using vector::vector;
    using vector::operator[];
    const Value& operator[](std::size_t place) const {
        static const Value none;
        return place < size() ? vector::operator[](place) : none;
    }
};

namespace detail {
template<class T>
struct Read {
    static bool Fits(const Value& value) { return value.Is<T>(); }
    static T From(const Value& value) { return value.As<T>(); }
};
template<class T>
struct Read<Ref<T>> {
    static bool Fits(const Value& value) { return value.AsObject<T>().Exists(); }
    static Ref<T> From(const Value& value) { return value.AsObject<T>(); }
};
template<class T>
struct Read<Own<T>> {
    static bool Fits(const Value& value) { return From(value) != nullptr; }
    static Own<T> From(const Value& value) {
        return value.Is<Own<Counted>>() ? Own<T>(value.AsObject<T>().Get()) : nullptr;
    }
};
template<class T>
T ConvertNumber(const Value& value) {
    using Limits = std::numeric_limits<T>;
    if constexpr (std::is_floating_point_v<T>)
        return static_cast<T>(value.ToDouble());
    else if constexpr (std::is_enum_v<T> || sizeof(T) == sizeof(std::int64_t))
        return static_cast<T>(value.ToInt64());
    else
        return static_cast<T>(std::clamp<std::int64_t>(value.ToInt64(), Limits::min(), Limits::max()));
}
}

// ValueAt gives the value at this place, FirstOf the first one of type T; T() if there is none. ValueAt converts any
// number to the wanted number type, like ToInt. If T is a Ref or Own, anything but such an object reads as null. Any
// other wrong type throws Error.
template<class T>
T ValueAt(const Values& values, std::size_t place) {
    const Value& value = values[place];
    if (value.IsNull()) return T();
    if constexpr ((std::is_arithmetic_v<T> && !std::same_as<T, bool>) || std::is_enum_v<T>)
        if (!value.Is<T>() && value.IsNumber()) return detail::ConvertNumber<T>(value);
    return detail::Read<T>::From(value);
}
template<class T>
T FirstOf(const Values& values) {
    for (const Value& value : values)
        if (detail::Read<T>::Fits(value)) return detail::Read<T>::From(value);
    return T();
}

}
