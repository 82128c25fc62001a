#pragma once
#include "engine/assets/Asset.hpp"
#include "engine/assets/AssetData.hpp"
#include "engine/base/Math.hpp"

namespace engine {

// The shape of a model: triangles with colours instead of textures. The model's owner sets the colours, so one mesh
// serves every camp.
//
// An animated mesh consists of parts (head, arms, legs) and has clips, which hold a pose for every part at each step.
// It is still drawn in one go.
struct MeshData {
    struct Vertex {
        Vec3 position, normal;
        // Values above 1 are allowed. The opacity only counts for flat pieces: rings and marks on the ground.
        Color color;
        // 0: the colour as it is; 1, 2, 3: times the owner's main, dark, light colour. Plus 4 * (camp + 1) for things
        // that only models of that camp show, such as its flag; camp 5 stands for all camps from 5 up.
        std::uint8_t tag = 0;
        std::uint8_t part = 0;
        bool castsShadow = true;
    };

    // Moves the vertices of a part away from their place in the mesh: the three upper rows of a matrix.
    struct Pose {
        float rows[3][4] = {{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}};
    };
    struct Clip {
        std::string name;
        float seconds = 1;
        bool loop = false;
        // Step by step, with all parts in each. There are 60 steps per second, enough to look smooth without blending.
        std::vector<Pose> poses;
    };

    std::vector<Vertex> vertices;
    // Three per triangle. For the corners a, b, c, cross(b - a, c - a) points outwards.
    std::vector<std::uint32_t> indices;
    std::vector<std::string> parts;
    std::vector<Clip> clips;
};

class Mesh : public Asset {
public:
    // Throws Error if the data is inconsistent.
    Mesh(std::string name, MeshData data);

    const MeshData& Data() const { return data_; }
    // -1 if there is none with this name.
    int FindClip(std::string_view name) const;
    // The step that shows a clip at this time. Steps are numbered through all clips.
    int StepAt(int clip, float seconds) const;

private:
    struct Steps {
        int first, count;
    };
    std::vector<Steps> steps_;
    MeshData data_;
};

// As an asset of the kind "mesh".
AssetWriter WriteMesh(const MeshData& data);
MakeAsset ReadMesh(const std::string& name, AssetReader& in);

}
