#pragma once
// How ClassOf<T> reads the description of a component's class.
#include "engine/scene/Component.hpp"
#include <charconv>

namespace engine {
namespace detail {

template<class>
struct OperationOf;
template<class T>
struct OperationOf<void (T::*)()> {
    using Class = T;
    template<auto Function>
    static void Call(Component& component, const std::string&, Component*) {
        (static_cast<T&>(component).*Function)();
    }
};
template<class T, class Argument>
struct OperationOf<void (T::*)(Argument)> {
    using Class = T;
    template<auto Function>
    static void Call(Component& component, const std::string& text, Component* sender) {
        using Value = std::remove_cvref_t<Argument>;
        if constexpr (IsReference<Value>::value) {
            (static_cast<T&>(component).*Function)(dynamic_cast<typename IsReference<Value>::Target*>(sender));
        } else if constexpr (std::is_same_v<Value, std::string>) {
            (static_cast<T&>(component).*Function)(text);
        } else if constexpr (std::is_same_v<Value, bool>) {
            (static_cast<T&>(component).*Function)(text == "true" || text == "1");
        } else {
            Value value{};
            std::from_chars(text.data(), text.data() + text.size(), value);
            (static_cast<T&>(component).*Function)(value);
        }
    }
};

template<class T, template<class...> class List, class... Functions>
void AddOperations(std::vector<Operation>& operations, List<Functions...>) {
    (operations.push_back({Functions::name, &OperationOf<std::remove_cv_t<decltype(Functions::pointer)>>::template Call<Functions::pointer>}),
     ...);
}

template<class T>
ComponentClass DescribeComponent() {
    static_assert(boost::describe::has_describe_members<T>::value, "Describe the component with BOOST_DESCRIBE_CLASS");
    ComponentClass description;
    description.name = TypeName<T>();
    description.fields = &TypeOf<T>();
    if constexpr (std::is_default_constructible_v<T>) description.make = []() -> Component* { return new T; };
    AddOperations<T>(description.operations,
                     boost::describe::describe_members<T, boost::describe::mod_any_access | boost::describe::mod_function |
                                                              boost::describe::mod_inherited>{});
    // A class that does not override a hook is never called for it.
    description.updates = !std::is_same_v<decltype(&T::OnUpdate), void (Component::*)()>;
    description.fixedUpdates = !std::is_same_v<decltype(&T::OnFixedUpdate), void (Component::*)()>;
    return description;
}

}

template<class T>
const ComponentClass& ClassOf() {
    static const ComponentClass& description = *new ComponentClass(detail::DescribeComponent<T>());
    return description;
}

}
