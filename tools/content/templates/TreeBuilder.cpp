#include "tools/content/templates/TreeBuilder.hpp"
#include "engine/base/Text.hpp"
#include "engine/scene/Layers.hpp"
#include "tools/content/Catalogue.hpp"
#include "tools/content/templates/LayoutWords.hpp"
#include <algorithm>

namespace content {
namespace {

constexpr int MostDepth = 50;

template<class Map>
std::vector<std::string> KeysOf(const Map& map) {
    std::vector<std::string> keys;
    for (const auto& [key, value] : map) keys.push_back(key);
    return keys;
}

// "color" for the field "color_".
std::string WrittenName(std::string_view field) {
    return std::string(field.substr(0, field.find_last_not_of('_') + 1));
}

// Errors that name no line are reported at this one.
template<class Call>
auto Checked(const Line& line, const Call& call) {
    try {
        return call();
    } catch (const engine::Error& error) {
        line.Fail(error.what());
    }
}

const engine::Field* FindField(const TreeNode::Component& component, std::string_view name) {
    for (const engine::Field& field : component.componentClass->fields->fields)
        if (WrittenName(field.name) == name) return &field;
    return nullptr;
}

}

const std::vector<Line>& TreeBuilder::Lines(const fs::path& file) {
    auto [found, fresh] = files_.try_emplace(file);
    if (fresh) {
        found->second = ReadLines(file, import_.Read(file));
        TakeParts(found->second, parts_);
    }
    return found->second;
}

std::vector<std::unique_ptr<TreeNode>> TreeBuilder::Build(const fs::path& file) {
    TreeNode top;
    AddLines(top, Lines(file), {theme_, nullptr, false, nullptr});
    for (const auto& root : top.children) root->parent = nullptr;
    return std::move(top.children);
}

void TreeBuilder::AddLines(TreeNode& node, const std::vector<Line>& lines, const Place& place) {
    const Line* above = use_;
    for (const Line& line : lines) {
        if (!place.inPart) use_ = &line;
        try {
            AddLine(node, line, place);
        } catch (const TemplateError& fault) {
            TemplateError told = use_->Told(fault);
            import_.Fail(told.file, told.line, told.what());
        }
    }
    use_ = above;
}

void TreeBuilder::AddLine(TreeNode& node, const Line& line, const Place& place) {
    // A line "?{name|} ..." counts only if the name has a value other than 0.
    std::span<const Word> written = line.words;
    if (written[0].text.starts_with('?') && !written[0].quoted) {
        std::string condition = place.names.Fill(written[0].text, line);
        if (condition == "?" || condition == "?0") return;
        written = written.subspan(1);
        if (written.empty()) line.Fail("something must follow the question");
    }
    std::vector<Word> words = place.names.Fill(written, line);

    const std::string& first = words[0].text;
    if (!words[0].name.empty()) {
        SetWords(node, line, words);
    } else if (words[0].quoted || first.empty()) {
        line.Fail("a line starts with a part, a component, a /node or name=value");
    } else if (first == "slot" && place.slot) {
        *place.slot = &node;
    } else if (first[0] == '/') {
        TreeNode* found = node.Find(std::string_view(first).substr(1));
        if (!found) line.Fail("there is no node \"" + first.substr(1) + "\" below \"" + node.data.name + "\"");
        if (found->nameInPart.empty()) found->nameInPart = found->data.name;
        SetUpNode(*found, line, std::span(words).subspan(1), found->data.name, place);
    } else if (std::isupper(static_cast<unsigned char>(first[0]))) {
        AddComponent(node, line, words, place);
    } else {
        AddNode(node.slot ? *node.slot : node, line, std::move(words), place);
    }
}

void TreeBuilder::AddComponent(TreeNode& node, const Line& line, std::span<const Word> words, const Place& place) {
    const std::string& name = words[0].text;
    const engine::ComponentClass* componentClass = engine::FindComponentClass(name);
    if (!componentClass) {
        std::vector<std::string> names;
        for (const engine::ComponentClass* each : engine::ComponentClasses())
            names.emplace_back(engine::ShortName(each->name));
        line.Fail("there is no component " + name + Suggest(name, names));
    }
    // A part may have it already; then the line changes it.
    auto component = std::ranges::find(node.components, componentClass, &TreeNode::Component::componentClass);
    if (component == node.components.end()) component = node.components.insert(component, {componentClass, true, {}});
    for (const Word& word : words.subspan(1)) SetField(*component, line, word.name, word);
    for (const Line& more : line.below)
        for (const Word& word : place.names.Fill(more.words, more)) SetField(*component, more, word.name, word);
}

void TreeBuilder::AddNode(TreeNode& parent, const Line& line, std::vector<Word> words, const Place& place) {
    TreeNode& node = *parent.children.emplace_back(std::make_unique<TreeNode>());
    node.parent = &parent;
    node.line = &line;
    Place inside = place;
    if (!inside.root) inside.root = &node;

    std::string part = words[0].text;
    words.erase(words.begin());
    std::string usualName = part == "use" && !words.empty() ? words[0].text : part.substr(0, part.find('.'));
    if (part == "use")
        ApplyTemplate(node, line, words);
    else
        ApplyPart(node, part, line, {{&words, &line}});
    SetUpNode(node, line, words, usualName, inside);
}

void TreeBuilder::SetUpNode(TreeNode& node, const Line& line, std::span<const Word> words, std::string usualName,
                            const Place& place) {
    node.data.name.clear();
    SetWords(node, line, words);
    if (node.data.name.empty()) {
        node.data.name = std::move(usualName);
    } else if (!place.inPart) {
        node.owner = place.root;
        node.line = &line;
    }
    AddLines(node, line.below, place);
}

void TreeBuilder::ApplyTemplate(TreeNode& node, const Line& line, std::vector<Word>& words) {
    if (words.empty()) line.Fail("which template is to be used?");
    const std::vector<Line>& lines =
        Lines(Checked(line, [&] { return import_.FindSource("template", words[0].text); }));
    if (lines.size() != 1) line.Fail("\"" + words[0].text + "\" does not consist of one node with all others below it");
    if (++depth_ > MostDepth) line.Fail("\"" + words[0].text + "\" uses itself");
    words.erase(words.begin());

    const Line& root = lines[0];
    std::vector<Word> own = theme_.Fill(root.words, root);
    std::string part = own[0].text;
    own.erase(own.begin());
    ApplyPart(node, part, root, {{&own, &root}});
    SetWords(node, root, own);
    TreeNode* slot = nullptr;
    AddLines(node, root.below, {theme_, &node, false, &slot});
    if (slot) node.slot = slot;
    // Templates are stored inactive and switched on by code. As a part of another one, a template is active at once.
    node.data.active = true;
    --depth_;
}

void TreeBuilder::ApplyPart(TreeNode& node, const std::string& word, const Line& line, std::vector<Given> given) {
    if (word == "node" || word == "object") {
        node.hasRect = word == "node";
        return;
    }
    std::size_t point = std::min(word.find('.'), word.size());
    std::string name = word.substr(0, point);
    auto found = parts_.find(name);
    if (found == parts_.end()) line.Fail("there is no part \"" + name + "\"" + Suggest(name, KeysOf(parts_)));
    const TemplatePart& part = found->second;
    if (++depth_ > MostDepth) line.Fail("the part \"" + name + "\" consists of itself");

    Names names = theme_;
    TakeParameters(part, std::string_view(word).substr(std::min(point + 1, word.size())), line, given, names);
    std::vector<Word> base = names.Fill(part.base, part.line);
    std::string basePart = base[0].text;
    base.erase(base.begin());
    given.push_back({&base, &part.line});
    ApplyPart(node, basePart, part.line, given);
    SetWords(node, part.line, base);
    TreeNode* slot = nullptr;
    AddLines(node, part.line.below, {names, &node, true, &slot});
    if (slot) node.slot = slot;
    --depth_;
}

void TreeBuilder::TakeParameters(const TemplatePart& part, std::string_view kind, const Line& line,
                                 std::span<const Given> given, Names& names) {
    const Line* where = &line;
    auto take = [&](const auto& matches) {
        std::optional<std::string> taken;
        for (const auto& [words, writtenAt] : given) {
            auto word = std::ranges::find_if(*words, matches);
            if (word == words->end()) continue;
            if (!taken) where = writtenAt;
            if (!taken) taken = word->text;
            words->erase(word);
        }
        return taken;
    };
    for (std::size_t i = 0; i < part.parameters.size(); ++i) {
        const std::string& parameter = part.parameters[i].name;
        std::optional<std::string> value = take([&](const Word& word) {
            return word.name == parameter || (parameter == "text" && word.quoted && word.name.empty());
        });
        if (!value && i == 0 && !kind.empty()) value = kind;
        names.Set(parameter, value ? *value : names.Fill(part.parameters[i].text, part.line));
    }
    if (!kind.empty() && part.parameters.empty()) line.Fail("there is only one kind of \"" + part.name + "\"");

    // "@Key" stands for a text of the language table.
    if (!names.Has("key")) return;
    std::optional<std::string> key = take([](const Word& word) { return !word.quoted && word.text.starts_with('@'); });
    if (!key || key->size() == 1) return;
    names.Set("key", key->substr(1));
    names.Set("text", Checked(*where, [&] { return import_.FindText(std::string_view(*key).substr(1)); }));
}

void TreeBuilder::SetWords(TreeNode& node, const Line& line, std::span<const Word> words) {
    while (!words.empty()) {
        const Word& word = words[0];
        std::size_t taken = ReadLayoutWords(node, words);
        if (taken > 0 && !node.hasRect)
            line.Fail("\"" + word.text + "\": this node has no rectangle; it is placed with position=");
        if (taken == 0) {
            taken = 1;
            if (!word.name.empty())
                SetValue(node, line, word);
            else if (word.quoted || word.text.starts_with('@'))
                SetText(node, line, word);
            else if (word.text == "off")
                node.data.active = false;
            else if (node.data.name.empty())
                node.data.name = word.text;
            else
                line.Fail("\"" + word.text + "\" is too much: the node has the name \"" + node.data.name +
                          "\" already");
        }
        words = words.subspan(taken);
    }
}

void TreeBuilder::SetText(TreeNode& node, const Line& line, const Word& word) {
    auto set = [&](TreeNode& at, std::string_view field, std::string value) {
        for (TreeNode::Component& component : at.components)
            if (FindField(component, field)) {
                SetField(component, line, field, {std::string(field), std::move(value), true});
                return true;
            }
        return false;
    };
    std::string key = word.quoted ? "" : word.text.substr(1);
    std::string text = key.empty() ? word.text : Checked(line, [&] { return import_.FindText(key); });
    std::vector<TreeNode*> nodes{&node};
    for (std::size_t i = 0; i < nodes.size(); ++i) {
        if (set(*nodes[i], "text", text)) {
            if (!key.empty() && !set(*nodes[i], "key", key))
                line.Fail("the text here has no key that could be changed");
            return;
        }
        for (const auto& child : nodes[i]->children) nodes.push_back(child.get());
    }
    line.Fail("there is no text here");
}

void TreeBuilder::SetValue(TreeNode& node, const Line& line, const Word& word) {
    auto number = [&](std::string_view text) {
        std::optional<float> number = engine::ParseFloat(text);
        if (!number) line.Fail("\"" + word.text + "\" is no number");
        return *number;
    };
    // "2" stands for "2,2,2".
    auto vector = [&] {
        std::vector<std::string> parts = engine::Split(word.text, ",");
        return engine::Vec3(number(parts[0]), number(parts[parts.size() > 1 ? 1 : 0]),
                            number(parts[parts.size() > 2 ? 2 : 0]));
    };
    engine::TemplateNode& data = node.data;
    if (word.name == "name")
        data.name = word.text;
    else if (word.name == "tag")
        data.tag = word.text;
    else if (word.name == "layer") {
        data.layer = engine::LayerNumber(word.text);
        if (data.layer < 0) line.Fail("there is no layer \"" + word.text + "\"");
    } else if (word.name == "active")
        data.active = word.text != "false";
    else if (word.name == "position")
        data.position = vector();
    else if (word.name == "scale")
        data.scale = vector();
    else if (word.name == "rotation")
        // One angle turns a node in the plane of the screen.
        data.euler = word.text.find(',') == std::string::npos ? engine::Vec3(0, 0, number(word.text)) : vector();
    else if (word.name == "pivot")
        node.pivot = vector().XY();
    else if (word.name == "area")
        SetWords(node, line, std::vector<Word>{{"", engine::Replace(word.text, ",", "x"), false}});
    else {
        std::size_t point = word.name.find('.');
        std::string_view field = std::string_view(word.name).substr(point == std::string::npos ? 0 : point + 1);
        for (TreeNode::Component& component : node.components)
            if (point == std::string::npos
                    ? FindField(component, field) != nullptr
                    : engine::ShortName(component.componentClass->name) == word.name.substr(0, point))
                return SetField(component, line, field, word);
        std::vector<std::string> allowed{"active",   "area",     "layer", "name", "pivot",
                                         "position", "rotation", "scale", "tag"};
        for (const TreeNode::Component& component : node.components)
            for (const engine::Field& each : component.componentClass->fields->fields)
                allowed.emplace_back(WrittenName(each.name));
        line.Fail("nothing here takes \"" + word.name + "\"" + Suggest(word.name, allowed));
    }
}

void TreeBuilder::SetField(TreeNode::Component& component, const Line& line, std::string_view name, const Word& word) {
    if (word.name.empty()) line.Fail("\"" + word.text + "\" stands where name=value belongs");
    if (name == "enabled") {
        component.enabled = word.text != "false";
        return;
    }
    const engine::Field* field = FindField(component, name);
    if (!field) {
        std::vector<std::string> allowed{"enabled"};
        for (const engine::Field& each : component.componentClass->fields->fields)
            allowed.emplace_back(WrittenName(each.name));
        line.Fail(std::string(engine::ShortName(component.componentClass->name)) + " has no \"" + std::string(name) +
                  "\"" + Suggest(name, allowed));
    }
    component.fields[std::string(field->name)] = {word, &line, use_};
}

}
