#include "engine/assets/Template.hpp"
#include "engine/base/Log.hpp"
#include "engine/scene/SceneObject.hpp"
#include <memory>

namespace engine {
namespace {

class Writer {
public:
    AssetWriter out;

    void Put(const TemplateNode& node) {
        out.PutText(node.name);
        out.PutText(node.tag);
        out.Put(node.layer);
        out.Put(node.active);
        out.Put(node.position);
        out.Put(node.euler);
        out.Put(node.scale);
        out.Put(node.rect.has_value());
        if (node.rect) out.Put(*node.rect);
        PutList(node.components);
        PutList(node.children);
    }

private:
    template<class T>
    void PutList(const std::vector<T>& list) {
        out.Put(static_cast<std::uint32_t>(list.size()));
        for (const T& each : list) Put(each);
    }
    void Put(const TemplateNode::Component& component) {
        out.PutText(component.name);
        out.Put(component.enabled);
        PutList(component.fields);
    }
    void Put(const TemplateField& field) {
        out.PutText(field.name);
        Put(field.value);
    }
    void Put(const TemplateValue& value) {
        out.Put(static_cast<std::uint8_t>(value.is.index()));
        std::visit([this](const auto& is) { PutValue(is); }, value.is);
    }
    void PutValue(std::monostate) {}
    void PutValue(const std::string& text) { out.PutText(text); }
    void PutValue(const TemplateValue::List& list) { PutList(list); }
    void PutValue(const TemplateValue::Record& record) { PutList(record); }
    void PutValue(const TemplateValue::Asset& asset) { out.PutAsset(asset.path); }
    template<class T>
    void PutValue(const T& plain) {
        out.Put(plain);
    }
};

class Reader {
public:
    explicit Reader(AssetReader& in) : in_(in) {}

    void Get(TemplateNode& node) {
        node.name = in_.GetText();
        node.tag = in_.GetText();
        node.layer = in_.Get<int>();
        node.active = GetBool();
        node.position = in_.Get<Vec3>();
        node.euler = in_.Get<Vec3>();
        node.scale = in_.Get<Vec3>();
        if (GetBool()) node.rect = in_.Get<RectTransform::Shape>();
        GetList(node.components);
        GetList(node.children);
    }

private:
    bool GetBool() { return in_.Get<std::uint8_t>() != 0; }
    template<class T>
    void GetList(std::vector<T>& list) {
        for (auto count = in_.Get<std::uint32_t>(); count > 0; --count) Get(list.emplace_back());
    }
    void Get(TemplateNode::Component& component) {
        component.name = in_.GetText();
        component.enabled = GetBool();
        GetList(component.fields);
    }
    void Get(TemplateField& field) {
        field.name = in_.GetText();
        Get(field.value);
    }
    void Get(TemplateValue& value) {
        GetKind(value, in_.Get<std::uint8_t>(), std::make_index_sequence<std::variant_size_v<decltype(value.is)>>());
    }
    template<std::size_t... Kinds>
    void GetKind(TemplateValue& value, std::size_t kind, std::index_sequence<Kinds...>) {
        if (!((kind == Kinds && (GetValue(value.is.emplace<Kinds>()), true)) || ...))
            throw Error("There is no such kind of value");
    }
    void GetValue(std::monostate) {}
    void GetValue(bool& is) { is = GetBool(); }
    void GetValue(std::string& text) { text = in_.GetText(); }
    void GetValue(TemplateValue::List& list) { GetList(list); }
    void GetValue(TemplateValue::Record& record) { GetList(record); }
    void GetValue(TemplateValue::Asset& asset) { asset.number = in_.GetAsset(); }
    template<class T>
    void GetValue(T& plain) {
        plain = in_.Get<T>();
    }

    AssetReader& in_;
};

// ---- Making the objects

class Maker {
public:
    Maker(const TemplateNode& root, const UsedAssets& used) : used_(used) {
        root_ = NewTemplate(root.name);
        Fill(*root_, root);
        // The fields come last, since they may refer to any node.
        for (const auto& [component, fields] : filled_) {
            where_ = std::string(component->Class().name);
            SetRecord(component, *component->Class().fields, *fields);
        }
    }
    SceneObject* Root() const { return root_.Get(); }

private:
    void Fill(SceneObject& object, const TemplateNode& node) {
        std::size_t number = nodes_.size();
        nodes_.push_back({&object});
        object.SetTag(node.tag);
        object.SetLayer(node.layer);
        object.SetActive(node.active);
        if (node.rect)
            object.transform.MakeRect().SetShape(*node.rect);
        else
            object.transform.SetLocalPosition(node.position);
        object.transform.SetLocalEuler(node.euler);
        object.transform.SetLocalScale(node.scale);
        for (const TemplateNode::Component& each : node.components) {
            const ComponentClass* componentClass = FindComponentClass(each.name);
            if (!componentClass) {
                LogWarning("Template \"" + root_->Name() + "\": this program has no component " + each.name);
                nodes_[number].push_back(nullptr);
                continue;
            }
            Ref<Component> component = object.AddComponent(*componentClass);
            component->SetEnabled(each.enabled);
            nodes_[number].push_back(component.Get());
            filled_.emplace_back(component.Get(), &each.fields);
        }
        for (const TemplateNode& child : node.children) Fill(*NewObject(child.name, &object), child);
    }

    void SetRecord(void* record, const TypeInfo& type, const TemplateValue::Record& values) {
        for (const auto& [name, value] : values) {
            const Field* field = type.Find(name);
            bool fits = false;
            try {
                fits = field && Set(field->In(record), field->type(), value);
            } catch (const std::exception&) {
                // The value is of another kind.
            }
            if (!fits) LogWarning("Template \"" + root_->Name() + "\": " + where_ + " takes no such \"" + name + "\"");
        }
    }

    static double Number(const TemplateValue& value) {
        if (auto* whole = std::get_if<std::int64_t>(&value.is)) return static_cast<double>(*whole);
        if (auto* number = std::get_if<double>(&value.is)) return *number;
        throw Error("A number is expected");
    }
    static std::int64_t Whole(const TemplateValue& value) { return std::get<std::int64_t>(value.is); }

    bool SetReference(void* field, const TypeInfo& type, const TemplateValue& value) {
        if (auto* asset = std::get_if<TemplateValue::Asset>(&value.is))
            return type.setObject(field, used_.Get(asset->number).Get());
        auto [number, component] = std::get<TemplateValue::Node>(value.is);
        return type.setObject(field, nodes_.at(number).at(component));
    }

    // Returns false or throws if the value doesn't fit the type.
    bool Set(void* field, const TypeInfo& type, const TemplateValue& value) {
        auto floats = [&](float* to, std::size_t most) {
            const auto& list = std::get<TemplateValue::List>(value.is);
            for (std::size_t i = 0; i < std::min(most, list.size()); ++i) to[i] = static_cast<float>(Number(list[i]));
        };
        switch (type.kind) {
        case FieldKind::Bool: *static_cast<bool*>(field) = std::get<bool>(value.is); return true;
        case FieldKind::Int32:
            *static_cast<std::int32_t*>(field) = static_cast<std::int32_t>(Whole(value));
            return true;
        case FieldKind::OptionalInt:
            *static_cast<std::optional<std::int32_t>*>(field) = static_cast<std::int32_t>(Whole(value));
            return true;
        case FieldKind::Int64: *static_cast<std::int64_t*>(field) = Whole(value); return true;
        case FieldKind::Float: *static_cast<float*>(field) = static_cast<float>(Number(value)); return true;
        case FieldKind::Double: *static_cast<double*>(field) = Number(value); return true;
        case FieldKind::Text: *static_cast<std::string*>(field) = std::get<std::string>(value.is); return true;
        case FieldKind::OptionalText:
            *static_cast<std::optional<std::string>*>(field) = std::get<std::string>(value.is);
            return true;
        case FieldKind::Vec2: floats(&static_cast<Vec2*>(field)->x, 2); return true;
        case FieldKind::Vec3: floats(&static_cast<Vec3*>(field)->x, 3); return true;
        case FieldKind::Color: floats(&static_cast<Color*>(field)->r, 4); return true;
        case FieldKind::Enum:
            for (const TypeInfo::EnumValue& each : type.values) {
                if (each.name != std::get<std::string>(value.is)) continue;
                std::memcpy(field, &each.value, type.size);
                return true;
            }
            return false;
        case FieldKind::Reference: return SetReference(field, type, value);
        case FieldKind::Record: SetRecord(field, type, std::get<TemplateValue::Record>(value.is)); return true;
        case FieldKind::List:
            type.clear(field);
            for (const TemplateValue& each : std::get<TemplateValue::List>(value.is))
                Set(type.append(field), type.element(), each);
            return true;
        case FieldKind::Map:
            type.clear(field);
            for (const auto& [key, each] : std::get<TemplateValue::Record>(value.is))
                Set(type.insert(field, key), type.element(), each);
            return true;
        case FieldKind::Other: return false;
        }
        return false;
    }

    const UsedAssets& used_;
    Ref<SceneObject> root_;
    std::vector<std::vector<Object*>> nodes_; // each with its components
    std::vector<std::pair<Component*, const TemplateValue::Record*>> filled_;
    std::string where_;
};

}

AssetWriter WriteTemplate(const TemplateNode& root) {
    Writer writer;
    writer.Put(root);
    return std::move(writer.out);
}

MakeAsset ReadTemplate(const std::string& name, AssetReader& in) {
    auto root = std::make_shared<TemplateNode>();
    Reader(in).Get(*root);
    root->name = name;
    return [root](const UsedAssets& used) { return Maker(*root, used).Root(); };
}

}
