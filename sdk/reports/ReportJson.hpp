#pragma once
#include "engine/base/Fields.hpp"

namespace GameFramework {

// The record of an event: {"ui_name":"ShopUI","guide_count":2}. Empty texts and numbers that were not set are left out;
// without any field the record is "".
std::string ReportJson(const void* event, const engine::TypeInfo& type);
template<class T>
std::string ReportJson(const T& event) {
    return ReportJson(&event, engine::TypeOf<T>());
}

// The form of older services: numbers stand in quotes too, and a record without fields is "{}".
struct ReportHelper {
    static std::string ToNewReportJsonProperties(const void* event, const engine::TypeInfo& type);
    template<class T>
    static std::string ToNewReportJsonProperties(const T& event) {
        return ToNewReportJsonProperties(&event, engine::TypeOf<T>());
    }
};

}
