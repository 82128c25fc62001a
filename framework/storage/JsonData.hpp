#pragma once
#include "engine/base/OrderedMap.hpp"
#include "engine/base/Value.hpp"
#include <memory>

namespace GameFramework::Tools {

// The kinds of JSON values, as JsonData names them.
struct DataType {
    static constexpr std::string_view NUMBER = "number", STRING = "string", BOOL = "bool", DICTIONARY = "dictionary",
                                      ARRAY = "array", OBJECT = "object", OTHER = "other";
};

// One value of a parsed JSON text. Members that are null exist as keys without a node.
class JsonData {
public:
    using Node = std::shared_ptr<JsonData>;
    using Nodes = std::vector<Node>;

    // A text, a number or a bool.
    static Node Of(engine::Value value);
    static Node List(const Nodes& elements);
    static Node Object();

    // "" for a node that was never given a value.
    std::string_view Type() const { return type_; }
    // 0 unless this is an array.
    int Count() const { return static_cast<int>(type_ == DataType::ARRAY ? children_.Count() : 0); }

    void SetValue(const std::string& key, Node node) { children_[key] = std::move(node); }
    // Null if the member is missing or null.
    Node Get(const std::string& key) const { return children_.Get(key); }
    Node Get(int index) const { return Get(std::to_string(index)); }
    // In the order in which they were added. An array's keys are its indices.
    std::vector<std::string> GetKeys() const { return children_.Keys(); }
    const engine::OrderedMap<std::string, Node>& GetObjDict() const { return children_; }
    Nodes GetList() const;

    // "" without a value, numbers in the general format, "True" and "False".
    std::string ToString() const { return value_.IsNull() ? std::string() : value_.ToText(); }
    // 0 without a value. These throw Error if the text isn't such a number.
    int ToInt() const;
    float ToFloat() const;
    bool ToBool() const;
    // Nodes, a bool, a float or a text, depending on the node's type.
    engine::Value ToValue() const;

private:
    std::string_view type_;
    engine::Value value_;
    engine::OrderedMap<std::string, Node> children_;
};

}
