#include "sdk/reports/ReportJson.hpp"
#include "engine/base/Log.hpp"
#include "engine/data/Json.hpp"

namespace GameFramework {

using namespace engine;

namespace {

std::string ValueText(const Field& field, const void* event) {
    const void* value = field.In(event);
    switch (field.type().kind) {
    case FieldKind::Text: return *static_cast<const std::string*>(value);
    case FieldKind::Int32: return std::to_string(*static_cast<const int*>(value));
    case FieldKind::OptionalInt: {
        auto& number = *static_cast<const std::optional<int>*>(value);
        return number ? std::to_string(*number) : std::string();
    }
    default: throw Error("An event can't hold this kind of field: " + std::string(field.name));
    }
}

std::string Pairs(const void* event, const TypeInfo& type, bool quotesNumbers) {
    std::string pairs;
    for (const Field& field : type.fields) {
        std::string value = ValueText(field, event);
        if (value.empty()) continue;
        if (quotesNumbers || field.type().kind == FieldKind::Text) value = Json(value).Write();
        pairs += (pairs.empty() ? "\"" : ",\"") + std::string(field.name) + "\":" + value;
    }
    return pairs;
}

}

std::string ReportJson(const void* event, const TypeInfo& type) {
    try {
        std::string pairs = Pairs(event, type, false);
        return pairs.empty() ? pairs : "{" + pairs + "}";
    } catch (const Error& error) {
        LogError("上报数据类转换异常：" + std::string(error.what()));
        return {};
    }
}

std::string ReportHelper::ToNewReportJsonProperties(const void* event, const TypeInfo& type) {
    return "{" + Pairs(event, type, true) + "}";
}

}
