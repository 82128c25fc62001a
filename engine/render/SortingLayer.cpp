#include "engine/render/SortingLayer.hpp"

namespace engine {

SortingLayer SortingLayerNamed(std::string_view name) {
    for (const TypeInfo::EnumValue& each : TypeOf<SortingLayer>().values)
        if (each.name == name) return static_cast<SortingLayer>(each.value);
    return SortingLayer::Default;
}

std::string_view NameOf(SortingLayer layer) {
    for (const TypeInfo::EnumValue& each : TypeOf<SortingLayer>().values)
        if (each.value == static_cast<std::int64_t>(layer)) return each.name;
    return {};
}

}
