#pragma once
#include "engine/animation/Ease.hpp"
#include "engine/assets/Asset.hpp"
#include "engine/assets/AssetData.hpp"
#include "engine/scene/SceneObject.hpp"

namespace engine {

// An animation of a node and those below it, written as text:
//
//     # The title drops in, the button grows, then the screen is told.
//     length 1.5
//     Panel/Title position: 0 = 0 300, 0.4 = 0 0 OutBack
//     Panel/Title alpha: 0 = 0, 0.2 = 1
//     Panel/Ok scale: 0.4 = 0, 0.6 = 1 OutBack
//     at 0.6 call PlaySound 2015
//
// A line names a node by its path (no path: the one that plays the clip), a property, and its keys: a time in seconds,
// the value, and the ease that leads to it (by default OutQuad). By default, the clip ends with its last key or call.
// "loop" repeats it. A call goes to all components on the player's node that have this operation.
//
// Properties: position (of a UI node: from its anchors), rotation (degrees; one number turns about z), scale (one
// number for all), size (of a rectangle), alpha, color (#RRGGBBAA), fill (of an image), active (0 or 1).
enum class ClipProperty { position, rotation, scale, size, alpha, color, fill, active };
BOOST_DESCRIBE_ENUM(ClipProperty, position, rotation, scale, size, alpha, color, fill, active)

struct ClipData {
    struct Key {
        float time = 0;
        std::array<float, 4> value{};
        Ease ease = Ease::OutQuad;
    };
    struct Track {
        std::string node;
        ClipProperty property = ClipProperty::position;
        std::vector<Key> keys;
    };
    struct Call {
        float time = 0;
        std::string operation, argument;
    };
    float length = 0;
    bool loop = false;
    std::vector<Track> tracks;
    std::vector<Call> calls;

    // Throws LineError for a line that it doesn't understand.
    static ClipData Parse(std::string_view text);
};

class AnimationClip : public Asset {
public:
    AnimationClip(std::string name, ClipData data) : Asset(std::move(name)), data_(std::move(data)) {}
    const ClipData& Data() const { return data_; }

private:
    ClipData data_;
};

// The node of each track, found by its path from this one; null if it is missing.
std::vector<Ref<SceneObject>> FindNodes(const ClipData& clip, SceneObject& node);
// Shows the clip on these nodes as it is at this time.
void ShowClip(const ClipData& clip, std::span<const Ref<SceneObject>> nodes, float time);

// An asset of the kind "clip" is the text itself.
MakeAsset ReadClip(const std::string& name, AssetReader& data);

}
