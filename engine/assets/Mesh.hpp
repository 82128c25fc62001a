#pragma once
#include "engine/assets/Asset.hpp"
#include "engine/assets/AssetData.hpp"
#include "engine/base/Math.hpp"

namespace engine {

// The shape of a model: triangles with colours instead of textures. The model's owner sets the colours, so one mesh
// serves every camp.
//
// A mesh that moves consists of parts (head, arms, legs) and has clips: for each step of a movement one pose for every
// part. It is still drawn in one go.
struct MeshData {
    struct Vertex {
        Vec3 position, normal;
        // Beyond 1 is allowed. The opacity counts for flat pieces only: rings and marks on the ground.
        Color color;
        // 0: the colour as it is; 1, 2, 3: times the owner's main, dark, light colour. Plus 4 * (camp + 1) for what is
        // seen on models of that camp alone, such as its flag; 5 stands for all camps from 5 up.
        std::uint8_t tag = 0;
        std::uint8_t part = 0;
        bool castsShadow = true;
    };

    // Moves the vertices of a part from where the mesh has them: the three upper rows of a matrix.
    struct Pose {
        float rows[3][4] = {{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}};
    };
    struct Clip {
        std::string name;
        float seconds = 1;
        bool loop = false;
        // Step after step, in each all parts. Enough steps to look smooth without blending: 60 a second.
        std::vector<Pose> poses;
    };

    std::vector<Vertex> vertices;
    // Three a triangle. Seen from outside, the corners a, b, c have cross(b - a, c - a) pointing outwards.
    std::vector<std::uint32_t> indices;
    std::vector<std::string> parts;
    std::vector<Clip> clips;
};

class Mesh : public Asset {
public:
    // Raises Error where the data does not fit together.
    Mesh(std::string name, MeshData data);

    const MeshData& Data() const { return data_; }
    // -1 when there is none of this name.
    int FindClip(std::string_view name) const;
    // The number of the step, counted through all clips, that shows a clip at this time.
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
