#include "engine/render/DrawList.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/Screen.hpp"
#include "engine/scene/Hooks.hpp"
#include <algorithm>
#include <bit>
#include <glm/gtc/matrix_transform.hpp>

namespace engine {
namespace {

const Shader& UIShader() {
    static const Shader& shader = *FindShader("UI");
    return shader;
}

bool LooksAlike(const DrawCall& a, const DrawCall& b) {
    if (a.shader != b.shader || a.texture != b.texture || b.clearsDepth) return false;
    if (a.material == b.material && a.own == b.own) return true;
    return a.shader->plain && a.material && b.material && a.material->stencil == b.material->stencil &&
           a.material->writesColor == b.material->writesColor;
}

}

ModelLook::ModelLook(const Material& material, const Properties* own) {
    auto read = [&](std::string_view name, Pixel& color) {
        if (own && own->Has(name))
            color = ToPixel(own->GetColor(name));
        else if (material.Has(name))
            color = ToPixel(material.GetColor(name));
    };
    auto number = [&](std::string_view name) {
        return own && own->Has(name) ? own->GetFloat(name) : material.GetFloat(name);
    };
    read("_Main", main);
    read("_Dark", dark);
    read("_Light", light);
    read("_TintColor", tint);
    camp = number("_Camp");
    flash = number("_FlashLight");
}

void DrawList::Start(const Camera* camera) {
    camera_ = camera;
    if (camera) {
        eye_ = camera->Node().transform.Position();
        forward_ = camera->Node().transform.Forward();
        viewProjection_ = camera->ProjectionMatrix() * camera->ViewMatrix();
    } else {
        const auto width = static_cast<float>(TheScreen().Width()), height = static_cast<float>(TheScreen().Height());
        viewProjection_ = glm::orthoLH_NO(0.0f, width, 0.0f, height, -1000.0f, 1000.0f);
    }
    calls_.clear();
    vertices_.clear();
    indices_.clear();
    modelCount_ = lastModels_ = 0;
}

void DrawList::Take(Drawable& drawable) {
    const Mat4& world = drawable.Node().transform.WorldMatrix();
    // Hidden by a scale of 0.
    if (world[0] == glm::vec4(0) && world[1] == glm::vec4(0)) return;
    drawable_ = &drawable;
    auto order = static_cast<std::uint64_t>(std::clamp(drawable.sortingOrder, -32768, 32767) + 32768);
    sorting_ = static_cast<std::uint64_t>(drawable.sortingLayer) << 60 | order << 44;
    CallHook(drawable, "Draw", [&] { drawable.Draw(*this); });
}

std::uint64_t DrawList::Place(int queue, bool byDistance) const {
    std::uint64_t place = sorting_ | static_cast<std::uint64_t>(queue & 0xfff) << 32;
    if (!byDistance || !camera_) return place;
    float distance = std::max(0.0f, Dot(drawable_->Node().transform.Position() - eye_, forward_));
    // The bits of a positive float sort like the number. The last ones are dropped, so that things at almost the same
    // distance keep the order in which they were added.
    return place | (~std::bit_cast<std::uint32_t>(distance) & 0xfffff000);
}

void DrawList::Add(const Batch& batch, const Mat4& world) {
    if (!batch.geometry || batch.indexCount == 0) return;
    DrawCall& call = calls_.emplace_back();
    call.place = Place(3000, true);
    call.material = batch.material.Get();
    call.shader = call.material ? &call.material->Shader() : &UIShader();
    call.texture = batch.texture.Get();
    call.geometry = batch.geometry.Get();
    call.first = batch.firstIndex;
    call.count = batch.indexCount;
    call.world = world;
    call.clip = batch.clip;
    call.testsDepth = batch.inScene;
}

void DrawList::Add(const Ref<Material>& material, const Ref<Texture>& texture, std::span<const Vertex> vertices,
                   std::span<const std::uint32_t> indices, const Properties* own) {
    if (indices.empty()) return;
    DrawCall& call = calls_.emplace_back();
    call.material = material.Get();
    call.shader = call.material ? &call.material->Shader() : &UIShader();
    call.place = Place(call.shader->queue, true);
    call.own = own;
    call.texture = texture.Get();
    call.first = static_cast<std::uint32_t>(indices_.size());
    call.count = static_cast<std::uint32_t>(indices.size());
    auto base = static_cast<std::uint32_t>(vertices_.size());
    vertices_.insert(vertices_.end(), vertices.begin(), vertices.end());
    indices_.resize(indices_.size() + indices.size());
    std::ranges::transform(indices, indices_.end() - std::ssize(indices),
                           [base](std::uint32_t index) { return base + index; });
}

void DrawList::Add(const Mesh& mesh, const Shader& shader, const ModelLook& look, const Mat4& world, int step) {
    std::uint64_t place = Place(shader.blending == Blending::None ? 0 : shader.queue, false);
    auto fits = [&](const Models& models) {
        return models.mesh == &mesh && models.place == place && models.shader == &shader;
    };
    if (lastModels_ >= modelCount_ || !fits(models_[lastModels_])) {
        lastModels_ = 0;
        while (lastModels_ < modelCount_ && !fits(models_[lastModels_])) ++lastModels_;
        if (lastModels_ == modelCount_) {
            if (++modelCount_ > models_.size()) models_.emplace_back();
            models_[lastModels_].mesh = &mesh;
            models_[lastModels_].shader = &shader;
            models_[lastModels_].place = place;
            models_[lastModels_].instances.clear();
        }
    }
    ModelInstance& instance = models_[lastModels_].instances.emplace_back();
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 4; ++column) instance.rows[row][column] = world[column][row];
    instance.step = static_cast<float>(step);
    instance.look = look;
}

void DrawList::Finish() {
    for (std::size_t i = 0; i < modelCount_; ++i) {
        DrawCall& call = calls_.emplace_back();
        call.place = models_[i].place;
        call.shader = models_[i].shader;
        call.mesh = models_[i].mesh;
        call.instances = &models_[i].instances;
        call.count = static_cast<std::uint32_t>(models_[i].instances.size());
    }
    // Sorts their numbers, because the calls themselves are large to move. Calls with the same place keep the order in
    // which they were added.
    order_.clear();
    for (const DrawCall& call : calls_) order_.emplace_back(call.place, order_.size());
    std::ranges::sort(order_);

    bool covered = false;
    sortedCalls_.clear();
    sortedIndices_.clear();
    for (const auto& [place, number] : order_) {
        DrawCall& call = calls_[number];
        call.clearsDepth = covered && call.testsDepth;
        covered = !call.testsDepth || (covered && !call.clearsDepth);
        bool streamed = !call.mesh && !call.geometry;
        if (streamed) {
            // In drawing order, so that neighbours become one call.
            auto first = static_cast<std::uint32_t>(sortedIndices_.size());
            sortedIndices_.insert(sortedIndices_.end(), indices_.begin() + call.first,
                                  indices_.begin() + call.first + call.count);
            call.first = first;
            DrawCall* last = sortedCalls_.empty() ? nullptr : &sortedCalls_.back();
            if (last && !last->mesh && !last->geometry && LooksAlike(*last, call)) {
                last->count += call.count;
                continue;
            }
        }
        sortedCalls_.push_back(call);
    }
    calls_.swap(sortedCalls_);
    indices_.swap(sortedIndices_);
}

}
