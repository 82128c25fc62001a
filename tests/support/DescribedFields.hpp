#pragma once
#include "engine/base/Fields.hpp"
#include <algorithm>
#include <gtest/gtest.h>

// A field that is missing in the description of its record is not saved, and nothing reports it. This finds it by the
// hole it leaves among the others, unless the hole is small enough for padding.
//
//     EXPECT_TRUE(AllFieldsDescribed<TowerRow>());
template<class T>
testing::AssertionResult AllFieldsDescribed() {
    std::vector<engine::Field> fields = engine::TypeOf<T>().fields;
    std::ranges::sort(fields, {}, &engine::Field::offset);
    std::size_t end = std::is_polymorphic_v<T> ? sizeof(void*) : 0;
    const auto isHole = [&](std::size_t next) { return next >= end + alignof(T); };
    for (const engine::Field& field : fields) {
        if (isHole(field.offset))
            return testing::AssertionFailure()
                   << engine::TypeName<T>() << " has an undescribed field before " << field.name;
        end = field.offset + field.type().size;
    }
    if (isHole(sizeof(T)))
        return testing::AssertionFailure() << engine::TypeName<T>() << " has an undescribed field at its end";
    return testing::AssertionSuccess();
}
