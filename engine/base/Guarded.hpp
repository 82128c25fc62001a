#pragma once
#include "engine/base/Log.hpp"
#include <concepts>

namespace engine {

// One of several calls of which none may keep the others from running: an error is logged with the place, which is a text
// or a function that makes one when it is needed. False after an error.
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
