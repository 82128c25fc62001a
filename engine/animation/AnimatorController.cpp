#include "engine/animation/AnimatorController.hpp"
#include "engine/base/LineReader.hpp"

namespace engine {

int AnimatorData::FindState(std::string_view name) const {
    for (std::size_t i = 0; i < states.size(); ++i)
        if (states[i].name == name) return static_cast<int>(i);
    return -1;
}

int AnimatorData::FindParameter(std::string_view name) const {
    for (std::size_t i = 0; i < parameters.size(); ++i)
        if (parameters[i] == name) return static_cast<int>(i);
    return -1;
}

AnimatorData AnimatorData::Parse(std::string_view text) {
    AnimatorData data;
    // States may be named before they are described.
    ForEachLine(text, [&](std::string_view line) {
        const std::size_t colon = line.find(':');
        if (colon != std::string_view::npos) data.states.push_back({std::string(Trim(line.substr(0, colon))), {}});
    });
    auto find = [&](std::string_view name) {
        const int state = data.FindState(Trim(name));
        if (state < 0) throw Error("There is no state \"" + std::string(Trim(name)) + "\"");
        return state;
    };
    std::size_t described = 0;
    ForEachLine(text, [&](std::string_view line) {
        const std::size_t colon = line.find(':');
        if (colon != std::string_view::npos) {
            State& state = data.states[described++];
            const std::vector<std::string> parts = Split(line.substr(colon + 1), ", then ");
            state.clip = Trim(parts[0]);
            if (parts.size() > 1) state.then = find(parts[1]);
            return;
        }
        const std::size_t to = line.find(" to "), when = line.find(" when ");
        if (to == std::string_view::npos || when == std::string_view::npos || when < to)
            throw Error("Expected \"STATE: CLIP\" or \"STATE to STATE when PARAMETER\"");
        const std::string_view from = line.substr(0, to), condition = line.substr(when + 6);
        const std::size_t equals = condition.find('=');
        const std::string parameter(Trim(condition.substr(0, equals)));
        if (data.FindParameter(parameter) < 0) data.parameters.push_back(parameter);
        Way way{from == "any" ? -1 : find(from),
                find(line.substr(to + 4, when - to - 4)),
                data.FindParameter(parameter),
                {}};
        if (equals != std::string_view::npos)
            way.value = static_cast<int>(ToNumber(Trim(condition.substr(equals + 1))));
        data.ways.push_back(std::move(way));
    });
    if (data.states.empty()) throw LineError(0, "There is no state");
    return data;
}

MakeAsset ReadAnimator(const std::string& name, AssetReader& data) {
    return [=, parsed = AnimatorData::Parse(data.GetText())](const UsedAssets&) {
        return new AnimatorController(name, parsed);
    };
}

}
