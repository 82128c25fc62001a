#pragma once
#include "engine/base/Ref.hpp"
#include <cstring>
#include <functional>
#include <memory>

namespace engine {

// Identifies one registration of a lambda, so that it can be removed again.
using Token = std::uint64_t;

namespace detail {
Token NextToken();
}

// A callable that can be compared. For a member function it consists of the target object and the function, so a new
// callback made from the same two equals the registered one. Always name the function through the same class.
//
//     Callback<void(int)> a(this, &Clock::OnTick);
//
// A lambda equals only its own copies; Id() identifies it. A callback with an owner is skipped once the owner is gone,
// as is a member function whose target is gone. Calling an empty callback does nothing.
template<class Signature>
class Callback;

template<class R, class... A>
class Callback<R(A...)> {
public:
    Callback() = default;
    Callback(std::nullptr_t) {}

    template<class T, class Base>
        requires std::derived_from<T, Base>
    Callback(T* target, R (Base::*operation)(A...)) : target_(static_cast<Base*>(target)) {
        static_assert(sizeof operation == sizeof operation_);
        std::memcpy(&operation_, &operation, sizeof operation);
        if constexpr (std::is_convertible_v<T*, Object*>) owner_ = target;
        call_ = [](const Callback& self, A... args) -> R {
            R (Base::*operation)(A...);
            std::memcpy(&operation, &self.operation_, sizeof operation);
            return (static_cast<Base*>(self.target_)->*operation)(std::forward<A>(args)...);
        };
    }

    template<class F>
        requires(std::is_invocable_r_v<R, F&, A...> && !std::same_as<std::remove_cvref_t<F>, Callback>)
    Callback(F function) : Callback(nullptr, std::move(function)) {}

    template<class F>
        requires std::is_invocable_r_v<R, F&, A...>
    Callback(Ref<Object> owner, F function) : token_(detail::NextToken()), owner_(owner) {
        function_ = std::make_shared<F>(std::move(function));
        call_ = [](const Callback& self, A... args) -> R {
            auto& function = *static_cast<F*>(self.function_.get());
            if constexpr (std::is_void_v<R>)
                std::invoke(function, std::forward<A>(args)...);
            else
                return std::invoke(function, std::forward<A>(args)...);
        };
    }

    R operator()(A... args) const {
        if (owner_.WasSet() && !owner_.Exists()) [[unlikely]]
            return R();
        return call_(*this, std::forward<A>(args)...);
    }

    explicit operator bool() const { return call_ != &DoNothing; }
    // 0 for a member function.
    Token Id() const { return token_; }

    friend bool operator==(const Callback& a, const Callback& b) {
        return a.token_ == b.token_ && a.target_ == b.target_ &&
               std::memcmp(&a.operation_, &b.operation_, sizeof a.operation_) == 0;
    }

private:
    struct Operation {
        void* words[2] = {};
    };
    static R DoNothing(const Callback&, A...) { return R(); }
    R (*call_)(const Callback&, A...) = &DoNothing;
    void* target_ = nullptr;
    Operation operation_;
    Token token_ = 0;
    Ref<Object> owner_;
    std::shared_ptr<void> function_;
};

using Action = Callback<void()>;

}
