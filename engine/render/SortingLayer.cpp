#include "engine/render/SortingLayer.hpp"

namespace engine {

SortingLayer SortingLayerNamed(std::string_view name) {
    for (const TypeInfo::EnumValue& each : TypeOf<SortingLayer>().values)
        if (each.name == name) return static_cast<SortingLayer>(each.value);
    return SortingLayer::Default;
}

}
