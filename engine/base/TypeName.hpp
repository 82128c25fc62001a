#pragma once
#include <string>
#include <string_view>
#include <typeinfo>

namespace engine {

// A class's name as written in the source, with its namespaces: "Proj_vekt::UI::MainMenu::ArenaUI". Save files, tables
// and templates contain these names, so before you rename a class, check what was saved. Only for plain classes in
// named namespaces.
template<class T> constexpr std::string_view TypeName() {
    constexpr std::string_view function = __PRETTY_FUNCTION__;
    constexpr std::size_t start = function.find("T = ") + 4;
    return function.substr(start, function.rfind(']') - start);
}

// The same for an object's actual class: TypeName(typeid(*screen)).
std::string TypeName(const std::type_info& type);

// "ArenaUI"
constexpr std::string_view ShortName(std::string_view typeName) {
    std::size_t colon = typeName.rfind(':');
    return colon == std::string_view::npos ? typeName : typeName.substr(colon + 1);
}
template<class T> constexpr std::string_view ShortTypeName() { return ShortName(TypeName<T>()); }

// "Proj_vekt.UI.MainMenu.ArenaUI", the form that texts and files use.
std::string DottedName(std::string_view typeName);

}
