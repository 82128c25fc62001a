#pragma once
#include "engine/render/DrawList.hpp"
#include "engine/render/Renderer.hpp"

namespace engine {

// Draws a model. All models of one mesh are drawn in one go, whatever their owners, places and animations.
//
//     soldier->material = campMaterial;          // brings the owner's colours
//     soldier->Play("run", phase);
class ModelRenderer : public Renderer {
public:
    Ref<Mesh> mesh;
    // The clip that it starts with; without one, the model is at rest.
    std::string clip;

    // Starts a clip of the mesh, some seconds into it. If there is none with this name, changes nothing and returns
    // false.
    bool Play(std::string_view clipName, float fromSeconds = 0);
    // 1 is the clip's own speed. The clip continues from where it is.
    void SetSpeed(float speed);
    // Whether the clip keeps running while the game is paused.
    void SetUnscaled(bool unscaled);
    float ClipSeconds() const;
    // Whether the clip has been played to its end. A clip that repeats keeps running anyway.
    bool Finished() const;

    void OnCreated() override;
    void Draw(DrawList& list) override;

private:
    std::int64_t Now() const;
    int playing_ = -1;
    float from_ = 0, speed_ = 1;
    std::int64_t start_ = 0;
    bool unscaled_ = false;

    // Read from the material and cached until that changes.
    ModelLook look_;
    Ref<Material> seenMaterial_;
    std::uint32_t seenVersion_ = 0, seenOwnVersion_ = 0;

    BOOST_DESCRIBE_CLASS(ModelRenderer, (Renderer), (mesh, clip), (), ())
};

}
