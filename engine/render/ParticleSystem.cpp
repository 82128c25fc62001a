#include "engine/render/ParticleSystem.hpp"
#include "engine/render/Camera.hpp"
#include "engine/time/Clock.hpp"

namespace engine {
namespace {

// Interpolates between evenly spaced values; `share` goes from 0 to 1.
template<class T, class Mix>
T Along(const std::vector<T>& values, float share, const Mix& mix) {
    if (values.empty()) return T{1};
    float place = Clamp01(share) * static_cast<float>(values.size() - 1);
    auto index = static_cast<std::size_t>(place);
    if (index + 1 >= values.size()) return values.back();
    return mix(values[index], values[index + 1], place - static_cast<float>(index));
}

}

float ParticleSystem::Pick(Range range) {
    return range.x + (range.y - range.x) * std::uniform_real_distribution<float>(0, 1)(random_);
}

void ParticleSystem::OnEnabled() {
    Renderer::OnEnabled();
    random_.seed(Number());
    particles_.clear();
    Play();
}

void ParticleSystem::Play() {
    emitting_ = true;
    time_ = due_ = 0;
    for (int i = 0; i < burst; ++i) Emit();
}

void ParticleSystem::Emit() {
    float around = Pick({0, 360}), away = Pick({0, spread});
    Vec3 direction = FromEuler({away, around, 0}) * Vec3(0, 1, 0);
    Vec3 start = FromEuler({0, Pick({0, 360}), 0}) * Vec3(0, 0, radius * std::sqrt(Pick({0, 1})));
    Particle particle{start, direction * Pick(velocity), 0, Pick(life), Pick(size), Pick(turn), Pick(spin)};
    if (leavesTrail) {
        const Mat4& world = Node().transform.WorldMatrix();
        particle.position = Node().transform.ToWorld(particle.position);
        particle.velocity = Vec3(glm::mat3(world) * glm::vec3(particle.velocity));
    }
    particles_.push_back(particle);
}

void ParticleSystem::OnUpdate() {
    float delta = (unscaled ? Time().UnscaledDeltaTime() : Time().DeltaTime()) * speed_;
    for (Particle& particle : particles_) {
        particle.age += delta;
        particle.velocity += gravity * delta;
        particle.position += particle.velocity * delta;
        particle.turn += particle.spin * delta;
    }
    std::erase_if(particles_, [](const Particle& particle) { return particle.age >= particle.life; });

    if (!emitting_) return;
    time_ += delta;
    for (due_ += std::min(delta, seconds) * rate; due_ >= 1; --due_) Emit();
    if (time_ < seconds) return;
    loop ? Play() : Stop();
}

ParticleSystem::Look ParticleSystem::LookOf(const Particle& particle) const {
    const Mat4& world = Node().transform.WorldMatrix();
    float share = particle.age / particle.life;
    float growth = Along(sizes, share, [](float a, float b, float t) { return Lerp(a, b, t); });
    Color color = Along(colors, share, [](Color a, Color b, float t) {
        return Color{Lerp(a.r, b.r, t), Lerp(a.g, b.g, t), Lerp(a.b, b.b, t), Lerp(a.a, b.a, t)};
    });
    return {leavesTrail ? particle.position : Node().transform.ToWorld(particle.position),
            particle.size * growth * glm::length(glm::vec3(world[0])), ToPixel(color)};
}

void ParticleSystem::Draw(DrawList& list) {
    if (particles_.empty() || !list.View()) return;
    mesh ? DrawMeshes(list) : DrawSprites(list);
}

void ParticleSystem::DrawMeshes(DrawList& list) const {
    static const Shader& defaultShader = *FindShader("Model");
    const Shader& shader = material ? material->Shader() : defaultShader;
    ModelLook model = material ? ModelLook(*material, OwnOrNone()) : ModelLook();
    for (const Particle& particle : particles_) {
        Look look = LookOf(particle);
        Mat4 pose = glm::mat4_cast(FromEuler({0, particle.turn, 0}));
        for (int axis = 0; axis < 3; ++axis) pose[axis] *= look.size;
        pose[3] = glm::vec4(glm::vec3(look.place), 1);
        model.tint = look.color;
        list.Add(*mesh, shader, model, pose);
    }
}

void ParticleSystem::DrawSprites(DrawList& list) const {
    const Transform& eye = list.View()->Node().transform;
    Vec3 right = eye.Right(), up = eye.Up(), forward = eye.Forward();
    bool showsSprite = sprite && sprite->Ready();
    Rect uv = showsSprite ? sprite->Uv() : Rect{0, 0, 1, 1};

    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices;
    for (const Particle& particle : particles_) {
        Look look = LookOf(particle);
        Quat turn = AngleAxis(particle.turn, forward);
        Vec3 x = turn * right * (look.size / 2), y = turn * up * (look.size / 2);
        auto first = static_cast<std::uint32_t>(vertices.size());
        vertices.push_back({.position = look.place - x + y, .color = look.color, .uv0 = {uv.x, uv.y + uv.height}});
        vertices.push_back({.position = look.place + x + y, .color = look.color, .uv0 = uv.Max()});
        vertices.push_back({.position = look.place + x - y, .color = look.color, .uv0 = {uv.x + uv.width, uv.y}});
        vertices.push_back({.position = look.place - x - y, .color = look.color, .uv0 = uv.Min()});
        for (std::uint32_t corner : {0u, 1u, 2u, 2u, 3u, 0u}) indices.push_back(first + corner);
    }
    list.Add(material, showsSprite ? sprite->texture : nullptr, vertices, indices);
}

}
