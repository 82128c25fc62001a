#include "engine/base/Fields.hpp"
#include <cstring>

namespace engine {

void detail::AddFields(TypeInfo& type, std::span<const RawField> fields, std::ptrdiff_t base) {
    for (const RawField& field : fields) {
        std::string_view name = field.name;
        if (name.ends_with('_')) name.remove_suffix(1);
        type.fields.push_back({name, field.type, static_cast<std::uint32_t>(field.offset + base)});
    }
}

const Field* TypeInfo::Find(std::string_view fieldName) const {
    for (const Field& field : fields)
        if (field.name == fieldName) return &field;
    return nullptr;
}

std::int64_t TypeInfo::ReadEnum(const void* value) const {
    std::int64_t number = 0;
    std::memcpy(&number, value, size);
    // Sign-extends the value.
    const auto spare = 64 - 8 * size;
    return isSigned ? number << spare >> spare : number;
}

void TypeInfo::WriteEnum(void* value, std::int64_t number) const { std::memcpy(value, &number, size); }

std::string DottedName(std::string_view typeName) {
    std::string dotted(typeName);
    for (std::size_t at; (at = dotted.find("::")) != std::string::npos;) dotted.replace(at, 2, ".");
    return dotted;
}

}
