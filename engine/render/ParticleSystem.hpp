#pragma once
#include "engine/assets/Sprite.hpp"
#include "engine/render/DrawList.hpp"
#include "engine/render/Renderer.hpp"
#include <random>

namespace engine {

// Emits small sprites or meshes along its node's up direction, starting when it is enabled. Lengths and speeds are in
// the node's own units, so an effect grows with its node.
class ParticleSystem : public Renderer {
public:
    // From, to: each particle gets its own random value in between.
    using Range = Vec2;

    // Set one of them.
    Ref<Sprite> sprite;
    Ref<Mesh> mesh;

    // How many particles at once at the start, and then per second, for this many seconds.
    int burst = 0;
    float rate = 10, seconds = 1;
    bool loop = true;

    // Particles start on a disc of this radius, across the up direction, and stray from that direction by up to
    // `spread` degrees.
    float radius = 0, spread = 20;
    Range life{1, 1}, velocity{1, 1}, size{0.1f, 0.1f};
    // How fast particles turn, in degrees per second, and the angle at which they start.
    Range spin{0, 0}, turn{0, 0};
    Vec3 gravity;

    // Spread evenly over each particle's life: factors on its size, and its colours.
    std::vector<float> sizes{1};
    std::vector<Color> colors{{1, 1, 1, 1}};

    // Particles stay behind when the node moves.
    bool leavesTrail = false;
    // Keeps running while the game is paused.
    bool unscaled = false;

    void Play();
    // Particles in the air fly on.
    void Stop() { emitting_ = false; }
    void SetSpeed(float speed) { speed_ = speed; }
    bool Playing() const { return emitting_ || !particles_.empty(); }

    void OnEnabled() override;
    void OnUpdate() override;
    void Draw(DrawList& list) override;

private:
    struct Particle {
        Vec3 position, velocity;
        float age, life, size, turn, spin;
    };
    struct Look {
        Vec3 place;
        float size;
        Pixel color;
    };
    void Emit();
    Look LookOf(const Particle& particle) const;
    void DrawMeshes(DrawList& list) const;
    void DrawSprites(DrawList& list) const;
    float Pick(Range range);

    std::vector<Particle> particles_;
    bool emitting_ = false;
    float speed_ = 1, time_ = 0, due_ = 0;
    // A generator of its own, so that effects don't influence the game.
    std::minstd_rand random_;

    BOOST_DESCRIBE_CLASS(ParticleSystem, (Renderer),
                         (sprite, mesh, burst, rate, seconds, loop, radius, spread, life, velocity, size, spin, turn,
                          gravity, sizes, colors, leavesTrail, unscaled),
                         (), ())
};

}
