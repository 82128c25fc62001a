#pragma once
#include "engine/base/Fields.hpp"

namespace GameFramework {

// The record of an event: {"ui_name":"ShopUI","guide_count":2}. Empty texts and unset numbers are left out; a record
// without fields is "".
std::string ReportJson(const void* event, const engine::TypeInfo& type);
template<class T>
std::string ReportJson(const T& event) {
    return ReportJson(&event, engine::TypeOf<T>());
}

// The format of older services: numbers are in quotes, too, and a record without fields is "{}".
struct ReportHelper {
    static std::string ToNewReportJsonProperties(const void* event, const engine::TypeInfo& type);
    template<class T>
    static std::string ToNewReportJsonProperties(const T& event) {
        return ToNewReportJsonProperties(&event, engine::TypeOf<T>());
    }
};

}
