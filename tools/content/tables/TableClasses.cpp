#include "tools/content/tables/TableClasses.hpp"
#include "framework/ui/GFLanguageConfig.hpp"
#include "framework/ui/LangData.hpp"
#include <algorithm>

namespace content {

const TableClass* FindTableClass(std::string_view name) {
    using namespace GameFramework;
    static const std::vector<TableClass> classes{
        {"GFLanguageConfig", engine::TypeOf<GFLanguageConfig>()},
        {"LanguageConfig", engine::TypeOf<LangData>()},
        {"MLanguageImageConfig", engine::TypeOf<ImageData>()},
    };
    auto found = std::ranges::find(classes, name, &TableClass::name);
    return found == classes.end() ? nullptr : &*found;
}

}
