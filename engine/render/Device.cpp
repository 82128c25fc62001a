#include "engine/render/Device.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/Screen.hpp"
#include "engine/render/ShaderSource.hpp"
#include "engine/time/Clock.hpp"
#include <glm/gtc/type_ptr.hpp>

namespace engine {
namespace {

void Switch(GLenum ability, bool on) { on ? glEnable(ability) : glDisable(ability); }

void SetBlending(Blending blending) {
    Switch(GL_BLEND, blending != Blending::None);
    switch (blending) {
    case Blending::None: break;
    case Blending::Alpha: glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA); break;
    case Blending::Add: glBlendFuncSeparate(GL_ONE, GL_ONE, GL_ZERO, GL_ONE); break;
    case Blending::Multiply: glBlendFuncSeparate(GL_DST_COLOR, GL_ZERO, GL_ZERO, GL_ONE); break;
    }
}

void SetStencil(const Stencil& stencil) {
    constexpr GLenum comparisons[] = {GL_NEVER,   GL_LESS,     GL_EQUAL,  GL_LEQUAL,
                                      GL_GREATER, GL_NOTEQUAL, GL_GEQUAL, GL_ALWAYS};
    constexpr GLenum operations[] = {GL_KEEP, GL_ZERO, GL_REPLACE, GL_INCR, GL_DECR, GL_INVERT};
    Switch(GL_STENCIL_TEST, stencil != Stencil());
    glStencilFunc(comparisons[static_cast<int>(stencil.comparison)], stencil.id, static_cast<GLuint>(stencil.readMask));
    glStencilOp(GL_KEEP, GL_KEEP, operations[static_cast<int>(stencil.operation)]);
    glStencilMask(static_cast<GLuint>(stencil.writeMask));
}

}

void Device::StartFrame() {
    textures_.DropUnused();
    shapes_.DropUnused();
    screen_.Start(TheScreen().Width(), TheScreen().Height());
    glBindFramebuffer(GL_FRAMEBUFFER, screen_.Framebuffer());
    glColorMask(true, true, true, true);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    TryNextShader();
}

// The driver only finishes a shader when it first draws with it, which takes as long as several frames. So while the
// game is still loading, one shader after another draws a triangle without size.
void Device::TryNextShader() {
    std::size_t next = triedShaders_++;
    bool models = next >= PictureShaders.size();
    if (models) next -= PictureShaders.size();
    const std::vector<Shader>& shaders = models ? ModelShaders : PictureShaders;
    if (next >= shaders.size()) return;

    static Geometry& picture = *new Geometry;
    static const Mesh& model = *new Mesh("", {.vertices = std::vector<MeshData::Vertex>(3), .indices = {0, 1, 2}});
    static const std::vector<ModelInstance> instances(1);
    picture.vertices.resize(3);
    picture.indices = {0, 1, 2};
    DrawCall call;
    call.shader = &shaders[next];
    (models ? void(call.mesh = &model) : void(call.geometry = &picture));
    call.instances = &instances;
    call.count = models ? 1 : 3;
    Draw(call, DrawList());
}

void Device::StartView(const Camera* camera) {
    const RenderTexture* target = camera ? camera->target.Get() : nullptr;
    glBindFramebuffer(GL_FRAMEBUFFER, target ? textures_.GetFramebuffer(*target) : screen_.Framebuffer());
    glViewport(0, 0, target ? target->Width() : TheScreen().Width(), target ? target->Height() : TheScreen().Height());
    glColorMask(true, true, true, true);
    glDepthMask(true);
    glStencilMask(~0u);
    ClearMode mode = camera ? camera->clear : ClearMode::Depth;
    if (mode == ClearMode::Nothing) return;
    if (mode == ClearMode::Color) {
        const Color& c = camera->background;
        glClearColor(c.r * c.a, c.g * c.a, c.b * c.a, c.a);
        glClear(GL_COLOR_BUFFER_BIT);
    }
    glClear(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
}

void Device::Draw(const DrawList& list) {
    StartView(list.View());
    if (!list.Calls().empty()) shapes_.TakeFrame(list);
    for (const DrawCall& call : list.Calls()) Draw(call, list);
    if (const Camera* camera = list.View(); camera && camera->target) textures_.Finish(*camera->target);
}

void Device::SetValues(const DevicePrograms::Program& program, const DrawCall& call) {
    GLenum unit = GL_TEXTURE0;
    for (const DevicePrograms::Uniform& each : program.values) {
        const Properties* source = call.own && call.own->Has(each.name) ? call.own : call.material;
        if (each.type == GL_SAMPLER_2D) {
            glActiveTexture(++unit);
            glBindTexture(GL_TEXTURE_2D, textures_.Get(source ? source->GetTexture(each.name).Get() : nullptr));
            continue;
        }
        glm::vec4 value = source ? source->GetVector(each.name) : glm::vec4(0);
        switch (each.type) {
        case GL_FLOAT: glUniform1f(each.location, value.x); break;
        case GL_FLOAT_VEC2: glUniform2f(each.location, value.x, value.y); break;
        case GL_FLOAT_VEC3: glUniform3f(each.location, value.x, value.y, value.z); break;
        case GL_FLOAT_VEC4: glUniform4f(each.location, value.x, value.y, value.z, value.w); break;
        }
    }
    glActiveTexture(GL_TEXTURE0);
}

void Device::Draw(const DrawCall& call, const DrawList& list) {
    const DevicePrograms::Program& program = programs_.Get(*call.shader);
    glUseProgram(program.id);
    glUniformMatrix4fv(program.viewProjection, 1, false, glm::value_ptr(list.ViewProjection()));
    glUniform1f(program.time, static_cast<float>(std::fmod(Time().Time(), 3600)));
    SetValues(program, call);

    bool solid = call.shader->blending == Blending::None;
    if (call.clearsDepth) {
        glDepthMask(true);
        glClear(GL_DEPTH_BUFFER_BIT);
    }
    Switch(GL_DEPTH_TEST, call.testsDepth);
    glDepthFunc(GL_LEQUAL);
    glDepthMask(solid);
    SetBlending(call.shader->blending);
    const Stencil stencil = call.material ? call.material->stencil : Stencil();
    SetStencil(stencil);
    bool writes = !call.material || call.material->writesColor;
    glColorMask(writes, writes, writes, writes);

    if (call.mesh) {
        shapes_.Use(*call.mesh, *call.instances);
        glDrawElementsInstanced(GL_TRIANGLES, static_cast<GLsizei>(call.mesh->Data().indices.size()), GL_UNSIGNED_INT,
                                nullptr, static_cast<GLsizei>(call.count));
        return;
    }
    glUniformMatrix4fv(program.world, 1, false, glm::value_ptr(call.world));
    Rect clip = call.clip.value_or(Rect{-1e9f, -1e9f, 2e9f, 2e9f});
    glUniform4f(program.clip, clip.x, clip.y, clip.x + clip.width, clip.y + clip.height);
    glUniform1i(program.glyphs, call.texture && call.texture->holdsGlyphs);
    glBindTexture(GL_TEXTURE_2D, textures_.Get(call.texture));
    call.geometry ? shapes_.Use(*call.geometry) : shapes_.UseFrame();
    auto draw = [&](bool marks) {
        glUniform1i(program.marks, marks);
        Switch(GL_SAMPLE_ALPHA_TO_COVERAGE, marks);
        glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(call.count), GL_UNSIGNED_INT,
                       reinterpret_cast<const void*>(std::uintptr_t(call.first) * sizeof(std::uint32_t)));
    };
    // A mask's stencil marks are drawn separately from its picture, so that its edge is just as smooth.
    const bool marks = stencil.operation == StencilOperation::Replace && (stencil.id & stencil.writeMask);
    if (marks && writes) {
        glStencilMask(0);
        draw(false);
        glStencilMask(static_cast<GLuint>(stencil.writeMask));
        glColorMask(false, false, false, false);
    }
    draw(marks);
    Switch(GL_SAMPLE_ALPHA_TO_COVERAGE, false);
}

}
