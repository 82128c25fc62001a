#pragma once
#include "engine/base/Object.hpp"
#include "engine/base/TypeName.hpp"
#include <concepts>
#include <cstddef>
#include <functional>
#include <type_traits>
#include <utility>

namespace engine {

// A reference that notices when its target is gone. It then reads as null and equals null; using it throws
// DeadReference. T may be an interface that doesn't derive from Object, as long as the object behind it does.
//
//     Ref<Button> button = node->Get<Button>();
//     if (button) button->SetEnabled(false);
template<class T>
class Ref {
public:
    constexpr Ref() = default;
    constexpr Ref(std::nullptr_t) {}
    Ref(T* target) {
        if (const Object* object = AsObject(target)) Set(target, *object);
    }
    template<class U>
        requires(!std::same_as<U, T> && std::convertible_to<U*, T*>)
    Ref(const Ref<U>& other)
        : target_(other.target_), slot_(other.slot_), generation_(other.generation_) {}

    bool Exists() const noexcept { return detail::slots[slot_].generation == generation_; }
    // Tells "never set" from "gone".
    bool WasSet() const noexcept { return generation_ != 0; }
    explicit operator bool() const noexcept { return Exists(); }

    T* Get() const noexcept { return Exists() ? target_ : nullptr; }
    T* operator->() const {
        if (!Exists()) [[unlikely]]
            detail::ThrowDeadReference(TypeName<T>(), WasSet());
        return target_;
    }
    std::add_lvalue_reference_t<T> operator*() const { return *operator->(); }

    // The target as another class; null if it isn't of that class.
    template<class U>
    Ref<U> As() const {
        return Ref<U>(dynamic_cast<U*>(Get()));
    }

    friend bool operator==(const Ref& a, const Ref& b) noexcept { return a.Get() == b.Get(); }
    friend bool operator==(const Ref& a, std::nullptr_t) noexcept { return !a.Exists(); }

    // Keeps its value after the target has gone, so references can be keys of a map.
    std::uint64_t Identity() const noexcept { return std::uint64_t(generation_) << 32 | slot_; }

private:
    template<class>
    friend class Ref;

    static const Object* AsObject(T* target) {
        if constexpr (std::is_convertible_v<T*, const Object*>)
            return target;
        else
            return dynamic_cast<const Object*>(target);
    }
    void Set(T* target, const Object& object) {
        if (!object.Alive()) return;
        target_ = target;
        slot_ = object.slot_;
        generation_ = detail::slots[slot_].generation;
    }

    T* target_ = nullptr;
    std::uint32_t slot_ = 0, generation_ = 0;
};

template<class T>
Ref(T*) -> Ref<T>;

// An object that lives as long as somebody owns it. Its memory stays until the frame has ended, as for all objects.
class Counted : public Object {
    template<class>
    friend class Own;
    int owners_ = 1; // Make is the first owner, so an Own in the constructor can't end the object
};

// One owner of a Counted object.
//
//     Own<Request> request = Make<Request>(address);
//
// Inside the object, Own<Request>(this) is another owner.
template<class T>
class Own {
public:
    Own() = default;
    Own(std::nullptr_t) {}
    explicit Own(T* object) : object_(object) { Take(); }
    Own(const Own& other) : object_(other.object_) { Take(); }
    Own(Own&& other) noexcept : object_(std::exchange(other.object_, nullptr)) {}
    template<class U>
        requires(!std::same_as<U, T> && std::convertible_to<U*, T*>)
    Own(const Own<U>& other)
        : object_(other.Get()) {
        Take();
    }
    // For Make: a new object already counts its first owner.
    static Own Adopt(T* object) {
        Own own;
        own.object_ = object;
        return own;
    }
    Own& operator=(Own other) noexcept {
        std::swap(object_, other.object_);
        return *this;
    }
    ~Own() {
        if (object_ && --Count() == 0) Bury(*object_);
    }

    T* Get() const noexcept { return object_; }
    T* operator->() const {
        if (!object_) [[unlikely]]
            detail::ThrowDeadReference(TypeName<T>(), false);
        return object_;
    }
    T& operator*() const { return *operator->(); }
    explicit operator bool() const noexcept { return object_ != nullptr; }
    operator Ref<T>() const { return Ref<T>(object_); }
    friend bool operator==(const Own& a, const Own& b) noexcept { return a.object_ == b.object_; }
    friend bool operator==(const Own& a, std::nullptr_t) noexcept { return a.object_ == nullptr; }

private:
    int& Count() const { return static_cast<Counted*>(object_)->owners_; }
    void Take() {
        if (object_) ++Count();
    }
    T* object_ = nullptr;
};

template<class T, class... Args>
Own<T> Make(Args&&... args) {
    return Own<T>::Adopt(new T(std::forward<Args>(args)...));
}

}

template<class T>
struct std::hash<engine::Ref<T>> {
    std::size_t operator()(const engine::Ref<T>& ref) const noexcept { return std::hash<std::uint64_t>{}(ref.Identity()); }
};
