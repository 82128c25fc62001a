#include "engine/base/Callback.hpp"

namespace engine {

Token detail::NextToken() {
    static Token last = 0;
    return ++last;
}

}
