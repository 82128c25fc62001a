#pragma once
#include "engine/base/Log.hpp"
#include <concepts>

namespace engine {

// For calls that must not stop each other: an exception is logged with the place, which is a text or a function that
// builds one when needed. Returns false after an exception.
template<class Place, class Call>
bool Guarded(const Place& place, const Call& call) {
    try {
        call();
        return true;
    } catch (...) {
        const std::exception_ptr error = std::current_exception();
        if constexpr (std::invocable<const Place&>)
            LogError(place(), error);
        else
            LogError(place, error);
        return false;
    }
}

}
