#include "tools/content/templates/FieldValues.hpp"
#include "engine/base/Text.hpp"
#include "tools/content/Catalogue.hpp"
#include <set>

namespace content {
namespace {

using engine::FieldKind;
using engine::TemplateValue;
using engine::TypeInfo;

[[noreturn]] void Refuse(const Word& word, std::string_view wanted) {
    throw engine::Error("\"" + word.text + "\" is no " + std::string(wanted));
}

// The text within the brackets around it.
std::string_view Inner(std::string_view text) { return text.substr(1, text.size() - 2); }
bool HasBrackets(const Word& word, char open) { return !word.quoted && word.text.starts_with(open); }

// The kind of asset that a reference to this class means; empty for nodes and components.
std::string AssetKindOf(const TypeInfo& reference) {
    if (engine::FindComponentClass(reference.name)) return "";
    static const std::map<std::string_view, std::string_view> others{
        {"AnimationClip", "clip"}, {"AnimatorController", "animator"}, {"AudioClip", "sound"}, {"TextAsset", "text"}};
    std::string_view name = engine::ShortName(reference.name);
    if (auto other = others.find(name); other != others.end()) return std::string(other->second);
    std::string kind = engine::ToLower(name);
    return kind == "sprite" || engine::FindAssetKind(kind) ? kind : "";
}

// Whether a reference of this type can lead to a component of that class.
bool Fits(const TypeInfo& reference, const engine::ComponentClass& componentClass) {
    // One component of each class, made before many threads compare them.
    static const auto& examples = *[] {
        auto* examples = new std::map<const engine::ComponentClass*, engine::Component*>;
        for (const engine::ComponentClass* each : engine::ComponentClasses()) (*examples)[each] = each->make();
        return examples;
    }();
    engine::Ref<engine::Object> place;
    return reference.setObject(&place, examples.at(&componentClass));
}

// The nearest node of this name or path: below the node itself, then below those above it.
const TreeNode* FindNear(const TreeNode& node, std::string_view path) {
    if (path == ".") return &node;
    for (const TreeNode* above = &node; above; above = above->parent) {
        if (above->IsCalled(path)) return above;
        if (const TreeNode* found = above->FindBelow(path)) return found;
    }
    throw engine::Error("there is no node \"" + std::string(path) + "\" in this template");
}

template<class T, class Parse>
T Number(const Word& word, std::string_view text, std::string_view wanted, Parse parse) {
    auto number = parse(text);
    if (!number) Refuse(word, wanted);
    return static_cast<T>(*number);
}

}

TemplateValue FieldValues::Read(const Word& word, const TypeInfo& type, const TreeNode& node) const {
    const std::string& text = word.text;
    auto vector = [&](std::size_t count) {
        std::vector<std::string> parts = engine::Split(text, ",");
        if (parts.size() != 1 && parts.size() != count) Refuse(word, "vector of " + std::to_string(count) + " numbers");
        TemplateValue::List list;
        for (std::size_t i = 0; i < count; ++i)
            list.push_back({Number<double>(word, parts[parts.size() == 1 ? 0 : i], "vector", engine::ParseDouble)});
        return TemplateValue{std::move(list)};
    };
    switch (type.kind) {
    case FieldKind::Bool:
        if (text != "true" && text != "false") Refuse(word, "true or false");
        return {text == "true"};
    case FieldKind::Int32:
    case FieldKind::OptionalInt: return {Number<std::int64_t>(word, text, "whole number", engine::ParseInt)};
    case FieldKind::Int64: return {Number<std::int64_t>(word, text, "whole number", engine::ParseInt64)};
    case FieldKind::Float:
    case FieldKind::Double: return {Number<double>(word, text, "number", engine::ParseDouble)};
    case FieldKind::Text:
    case FieldKind::OptionalText: return {text};
    case FieldKind::Vec2: return vector(2);
    case FieldKind::Vec3: return vector(3);
    case FieldKind::Color: return ReadColor(text);
    case FieldKind::Enum: {
        std::vector<std::string> names;
        for (const TypeInfo::EnumValue& each : type.values) {
            if (each.name == text) return {text};
            names.emplace_back(each.name);
        }
        throw engine::Error("there is no " + std::string(engine::ShortName(type.name)) + " \"" + text + "\"" +
                            Suggest(text, names));
    }
    case FieldKind::Reference: return ReadReference(word, type, node);
    case FieldKind::List: return ReadList(word, type, node);
    case FieldKind::Record: return ReadRecord(word, type, node);
    case FieldKind::Map: {
        if (!HasBrackets(word, '(')) Refuse(word, "(name=value ...)");
        TemplateValue::Record record;
        for (const Word& each : SplitWords(Inner(text)))
            record.push_back({each.name, Read(each, type.element(), node)});
        return {std::move(record)};
    }
    case FieldKind::Other: break;
    }
    throw engine::Error("this cannot be set in a template");
}

TemplateValue FieldValues::ReadColor(std::string_view text) const {
    std::size_t colon = text.find(':');
    std::string name(text.substr(0, colon));
    const engine::Json& token = theme_["colors"][name];
    std::optional<engine::Color> color = engine::ParseColor(token.IsNull() ? name : token.ToText());
    if (!color)
        throw engine::Error("there is no colour \"" + name + "\"" + Suggest(name, theme_["colors"].Keys()) +
                            ", or #RRGGBB");
    if (colon != text.npos) color->a = engine::ParseFloat(text.substr(colon + 1)).value_or(1);
    return {TemplateValue::List{{double(color->r)}, {double(color->g)}, {double(color->b)}, {double(color->a)}}};
}

TemplateValue FieldValues::ReadReference(const Word& word, const TypeInfo& type, const TreeNode& node) const {
    const std::string& text = word.text;
    if (text.empty() || text == "none") return {};
    if (std::string kind = AssetKindOf(type); !kind.empty()) return {TemplateValue::Asset{import_.Find(kind, text)}};
    bool isNode = engine::ShortName(type.name) == "SceneObject";
    // A node may also be the root of another template, to be copied at run time.
    if (isNode && import_.Has("template", text)) return {TemplateValue::Asset{import_.Find("template", text)}};
    const TreeNode* target = FindNear(node, text);
    if (isNode) return {TemplateValue::Node{target->number, 0}};
    for (std::size_t i = 0; i < target->components.size(); ++i)
        if (Fits(type, *target->components[i].componentClass))
            return {TemplateValue::Node{target->number, static_cast<std::uint32_t>(i + 1)}};
    throw engine::Error("the node \"" + text + "\" has no " + std::string(engine::ShortName(type.name)));
}

TemplateValue FieldValues::ReadList(const Word& word, const TypeInfo& type, const TreeNode& node) const {
    const TypeInfo& element = type.element();
    TemplateValue::List list;
    if (word.text == "outlets" && element.kind == FieldKind::Record) {
        std::set<std::string> names;
        for (const TreeNode* named : node.NamedNodes()) {
            const std::string& name = named->data.name;
            if (!names.insert(name).second)
                named->line->Fail("the template has another node of the name \"" + name + "\"");
            TemplateValue::Record outlet;
            for (const engine::Field& field : element.fields) {
                if (field.name == "Name") outlet.push_back({"Name", {name}});
                if (field.name == "Object") outlet.push_back({"Object", {TemplateValue::Node{named->number, 0}}});
            }
            list.push_back({std::move(outlet)});
        }
    } else if (HasBrackets(word, '[')) {
        for (const Word& each : SplitWords(Inner(word.text))) list.push_back(Read(each, element, node));
    } else if (!word.text.empty()) {
        list.push_back(Read(word, element, node));
    }
    return {std::move(list)};
}

TemplateValue FieldValues::ReadRecord(const Word& word, const TypeInfo& type, const TreeNode& node) const {
    if (type.name == "engine::BoundCall") return ReadCall(word, node);
    TemplateValue::Record record;
    if (HasBrackets(word, '(')) {
        for (const Word& each : SplitWords(Inner(word.text))) {
            const engine::Field* field = type.Find(each.name);
            if (!field) {
                std::vector<std::string> names;
                for (const engine::Field& one : type.fields) names.emplace_back(one.name);
                throw engine::Error("there is no \"" + each.name + "\" in it" + Suggest(each.name, names));
            }
            record.push_back({each.name, Read(each, field->type(), node)});
        }
        return {std::move(record)};
    }
    // All fields in their order, or one value for all.
    std::vector<std::string> values = engine::Split(word.text, ",");
    if (values.size() != 1 && values.size() != type.fields.size()) Refuse(word, "(name=value ...)");
    for (std::size_t i = 0; i < type.fields.size(); ++i)
        record.push_back({std::string(type.fields[i].name),
                          Read({"", values[values.size() == 1 ? 0 : i], false}, type.fields[i].type(), node)});
    return {std::move(record)};
}

TemplateValue FieldValues::ReadCall(const Word& word, const TreeNode& node) const {
    std::string_view text = word.text;
    std::size_t bracket = std::min(text.find('('), text.size());
    std::size_t point = text.rfind('.', bracket);
    if (point == text.npos) Refuse(word, "call; write node.Operation or node.Operation(\"argument\")");
    const TreeNode* target = FindNear(node, text.substr(0, point));
    std::string operation(text.substr(point + 1, bracket - point - 1));
    std::vector<Word> arguments;
    if (bracket < text.size()) arguments = SplitWords(Inner(text.substr(bracket)));

    std::vector<std::string> names;
    for (std::size_t i = 0; i < target->components.size(); ++i) {
        const engine::ComponentClass& componentClass = *target->components[i].componentClass;
        if (componentClass.FindOperation(operation))
            return {TemplateValue::Record{
                {"target", {TemplateValue::Node{target->number, static_cast<std::uint32_t>(i + 1)}}},
                {"operation", {operation}},
                {"argument", {arguments.empty() ? "" : arguments[0].text}}}};
        for (const engine::Operation& each : componentClass.operations) names.emplace_back(each.name);
    }
    throw engine::Error("nothing on \"" + target->data.name + "\" can \"" + operation + "\"" +
                        Suggest(operation, names));
}

}
