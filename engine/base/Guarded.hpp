#pragma once
#include "engine/base/Log.hpp"

namespace engine {

// One of several calls of which none may keep the others from running: an error is logged with the place.
template<class Call>
void Guarded(std::string_view place, const Call& call) {
    try {
        call();
    } catch (...) {
        LogError(place, std::current_exception());
    }
}

}
