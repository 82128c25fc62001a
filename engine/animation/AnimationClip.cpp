#include "engine/animation/AnimationClip.hpp"
#include "engine/base/LineReader.hpp"
#include "engine/render/SpriteRenderer.hpp"
#include "engine/ui/CanvasGroup.hpp"
#include "engine/ui/Image.hpp"

namespace engine {
namespace {

// "0.4 = 0 0 OutBack"
ClipData::Key ReadKey(std::string_view text, ClipProperty property) {
    const std::size_t equals = text.find('=');
    if (equals == std::string_view::npos) throw Error("\"" + std::string(text) + "\" lacks a \"=\"");
    ClipData::Key key;
    key.time = static_cast<float>(ToNumber(Trim(text.substr(0, equals))));
    std::string_view rest = text.substr(equals + 1);
    if (property == ClipProperty::color) {
        const std::string word = NextWord(rest);
        const std::optional<Color> color = ParseColor(word);
        if (!color) throw Error("\"" + word + "\" is no colour");
        key.value = {color->r, color->g, color->b, color->a};
    } else {
        std::size_t count = 0;
        for (; !rest.empty() && !std::isalpha(static_cast<unsigned char>(rest[0])); ++count) {
            if (count == 3) throw Error("\"" + std::string(text) + "\" has too many numbers");
            key.value[count] = static_cast<float>(ToNumber(NextWord(rest)));
        }
        if (count == 0) throw Error("\"" + std::string(text) + "\" lacks a value");
        if (count == 1 && property == ClipProperty::scale) key.value = {key.value[0], key.value[0], key.value[0]};
        if (count == 1 && property == ClipProperty::rotation) key.value = {0, 0, key.value[0]};
    }
    if (!Trim(rest).empty()) key.ease = ToEnum<Ease>(Trim(rest));
    return key;
}

// "Panel/Title position: 0 = 0 300, 0.4 = 0 0"
ClipData::Track ReadTrack(std::string_view line) {
    const std::size_t colon = line.rfind(':');
    if (colon == std::string_view::npos) throw Error("\"" + std::string(line) + "\" lacks a \":\" before its keys");
    const std::string_view head = Trim(line.substr(0, colon));
    const std::size_t blank = head.rfind(' ');
    ClipData::Track track;
    if (blank != std::string_view::npos) track.node = Trim(head.substr(0, blank));
    track.property = ToEnum<ClipProperty>(head.substr(blank + 1));
    for (const std::string& key : Split(line.substr(colon + 1), ","))
        track.keys.push_back(ReadKey(Trim(key), track.property));
    for (std::size_t i = 1; i < track.keys.size(); ++i)
        if (track.keys[i].time < track.keys[i - 1].time) throw Error("The keys are not in the order of their times");
    return track;
}

std::array<float, 4> ValueAt(const std::vector<ClipData::Key>& keys, float time) {
    const auto next = std::find_if(keys.begin(), keys.end(), [&](const ClipData::Key& key) { return key.time > time; });
    if (next == keys.begin()) return next->value;
    const ClipData::Key& before = *(next - 1);
    if (next == keys.end()) return before.value;
    const float way = Eased(next->ease, (time - before.time) / (next->time - before.time));
    std::array<float, 4> value;
    for (std::size_t i = 0; i < value.size(); ++i)
        value[i] = before.value[i] + (next->value[i] - before.value[i]) * way;
    return value;
}

void SetAlpha(SceneObject& node, float alpha) {
    if (Ref<CanvasGroup> group = node.Get<CanvasGroup>()) return group->SetAlpha(alpha);
    if (Ref<Graphic> graphic = node.Get<Graphic>()) {
        const Color color = graphic->GetColor();
        return graphic->SetColor({color.r, color.g, color.b, alpha});
    }
    if (Ref<SpriteRenderer> sprite = node.Get<SpriteRenderer>()) sprite->color.a = alpha;
}

void SetColor(SceneObject& node, Color color) {
    if (Ref<Graphic> graphic = node.Get<Graphic>()) return graphic->SetColor(color);
    if (Ref<SpriteRenderer> sprite = node.Get<SpriteRenderer>()) sprite->color = color;
}

void Set(SceneObject& node, ClipProperty property, const std::array<float, 4>& value) {
    Transform& transform = node.transform;
    const auto [x, y, z, w] = value;
    switch (property) {
    case ClipProperty::position:
        return transform.HasRect() ? transform.Rect().SetAnchoredPosition({x, y})
                                   : transform.SetLocalPosition({x, y, z});
    case ClipProperty::rotation: return transform.SetLocalEuler({x, y, z});
    case ClipProperty::scale: return transform.SetLocalScale({x, y, z});
    case ClipProperty::size: return transform.MakeRect().SetSize({x, y});
    case ClipProperty::alpha: return SetAlpha(node, x);
    case ClipProperty::color: return SetColor(node, {x, y, z, w});
    case ClipProperty::fill:
        if (Ref<Image> image = node.Get<Image>()) image->SetFillAmount(x);
        return;
    case ClipProperty::active: return node.SetActive(x > 0.5f);
    }
}

}

ClipData ClipData::Parse(std::string_view text) {
    ClipData clip;
    float lastKey = 0;
    ForEachLine(text, [&](std::string_view line) {
        std::string_view rest = line;
        const std::string word = NextWord(rest);
        if (line == "loop") {
            clip.loop = true;
        } else if (word == "length" && rest.find(':') == std::string_view::npos) {
            clip.length = static_cast<float>(ToNumber(rest));
        } else if (word == "at") {
            const auto time = static_cast<float>(ToNumber(NextWord(rest)));
            if (NextWord(rest) != "call" || rest.empty()) throw Error("Expected \"at TIME call OPERATION\"");
            const std::string operation = NextWord(rest);
            clip.calls.push_back({time, operation, std::string(rest)});
            lastKey = std::max(lastKey, time);
        } else {
            clip.tracks.push_back(ReadTrack(line));
            lastKey = std::max(lastKey, clip.tracks.back().keys.back().time);
        }
    });
    if (clip.length == 0) clip.length = lastKey;
    std::stable_sort(clip.calls.begin(), clip.calls.end(),
                     [](const Call& a, const Call& b) { return a.time < b.time; });
    return clip;
}

std::vector<Ref<SceneObject>> FindNodes(const ClipData& clip, SceneObject& node) {
    std::vector<Ref<SceneObject>> nodes;
    for (const ClipData::Track& track : clip.tracks)
        nodes.push_back(track.node.empty() ? Ref(&node) : node.Find(track.node));
    return nodes;
}

void ShowClip(const ClipData& clip, std::span<const Ref<SceneObject>> nodes, float time) {
    for (std::size_t i = 0; i < clip.tracks.size(); ++i)
        if (nodes[i]) Set(*nodes[i], clip.tracks[i].property, ValueAt(clip.tracks[i].keys, time));
}

MakeAsset ReadClip(const std::string& name, AssetReader& data) {
    return [=, clip = ClipData::Parse(data.GetText())](const UsedAssets&) { return new AnimationClip(name, clip); };
}

}
