#include "framework/storage/JsonData.hpp"
#include "engine/base/Text.hpp"

namespace GameFramework::Tools {

JsonData::Node JsonData::Of(engine::Value value) {
    auto node = std::make_shared<JsonData>();
    node->type_ = value.Is<std::string>() ? DataType::STRING : value.Is<bool>() ? DataType::BOOL : DataType::NUMBER;
    node->value_ = std::move(value);
    return node;
}

JsonData::Node JsonData::List(const Nodes& elements) {
    auto node = std::make_shared<JsonData>();
    node->type_ = DataType::ARRAY;
    for (std::size_t i = 0; i < elements.size(); ++i) node->SetValue(std::to_string(i), elements[i]);
    return node;
}

JsonData::Node JsonData::Object() {
    auto node = std::make_shared<JsonData>();
    node->type_ = DataType::OBJECT;
    return node;
}

JsonData::Nodes JsonData::GetList() const {
    Nodes list;
    if (type_ == DataType::ARRAY)
        for (const auto& [index, node] : children_) list.push_back(node);
    return list;
}

int JsonData::ToInt() const {
    if (value_.IsNull()) return 0;
    if (auto number = engine::ParseInt(ToString())) return *number;
    throw engine::Error("\"" + ToString() + "\" is no whole number");
}

float JsonData::ToFloat() const {
    if (value_.IsNull()) return 0;
    if (auto number = engine::ParseDouble(ToString())) return static_cast<float>(*number);
    throw engine::Error("\"" + ToString() + "\" is no number");
}

bool JsonData::ToBool() const { return engine::ToLower(ToString()) == "true"; }

engine::Value JsonData::ToValue() const {
    if (type_ == DataType::ARRAY) return GetList();
    if (type_ == DataType::BOOL) return ToBool();
    if (type_ == DataType::NUMBER) return ToFloat();
    return ToString();
}

}
