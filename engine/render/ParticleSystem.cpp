#include "engine/render/ParticleSystem.hpp"
#include "engine/render/Camera.hpp"
#include "engine/time/Clock.hpp"

namespace engine {
namespace {

// The value at a share of the way through evenly spread ones.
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

void ParticleSystem::Draw(DrawList& list) {
    const Mat4& world = Node().transform.WorldMatrix();
    const Camera* camera = list.View();
    if (particles_.empty() || !camera) return;
    float scale = glm::length(glm::vec3(world[0]));
    Vec3 right = camera->Node().transform.Right(), up = camera->Node().transform.Up(), forward = Cross(right, up);
    bool showsSprite = sprite && sprite->Ready();
    ModelLook look = mesh && material ? ModelLook(*material, OwnOrNone()) : ModelLook();
    const Shader& modelShader = mesh && material ? material->Shader() : *FindShader("Model");

    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices;
    for (const Particle& particle : particles_) {
        float share = particle.age / particle.life;
        float size =
            particle.size * scale * Along(sizes, share, [](float a, float b, float t) { return Lerp(a, b, t); });
        Color color = Along(colors, share, [](Color a, Color b, float t) {
            return Color{Lerp(a.r, b.r, t), Lerp(a.g, b.g, t), Lerp(a.b, b.b, t), Lerp(a.a, b.a, t)};
        });
        Vec3 place =
            leavesTrail ? particle.position : Vec3(glm::vec3(world * glm::vec4(glm::vec3(particle.position), 1)));
        if (mesh) {
            Mat4 pose = glm::mat4_cast(FromEuler({0, particle.turn, 0}));
            for (int axis = 0; axis < 3; ++axis) pose[axis] *= size;
            pose[3] = glm::vec4(glm::vec3(place), 1);
            look.tint = ToPixel(color);
            list.Add(*mesh, modelShader, look, pose);
        } else {
            Quat turn = AngleAxis(particle.turn, forward);
            Vec3 x = turn * right * (size / 2), y = turn * up * (size / 2);
            Rect uv{0, 0, 1, 1};
            if (showsSprite) {
                Vec2 page{static_cast<float>(sprite->texture->Width()), static_cast<float>(sprite->texture->Height())};
                const Rect& part = sprite->textureRect;
                uv = {part.x / page.x, part.y / page.y, part.width / page.x, part.height / page.y};
            }
            auto first = static_cast<std::uint32_t>(vertices.size());
            Pixel pixel = ToPixel(color);
            vertices.push_back({.position = place - x + y, .color = pixel, .uv0 = {uv.x, uv.y + uv.height}});
            vertices.push_back({.position = place + x + y, .color = pixel, .uv0 = uv.Max()});
            vertices.push_back({.position = place + x - y, .color = pixel, .uv0 = {uv.x + uv.width, uv.y}});
            vertices.push_back({.position = place - x - y, .color = pixel, .uv0 = uv.Min()});
            for (std::uint32_t corner : {0u, 1u, 2u, 2u, 3u, 0u}) indices.push_back(first + corner);
        }
    }
    list.Add(material, showsSprite ? sprite->texture : nullptr, vertices, indices);
}

}
