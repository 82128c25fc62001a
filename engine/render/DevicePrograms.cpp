#include "engine/render/DevicePrograms.hpp"
#include "engine/render/ShaderSource.hpp"

namespace engine {
namespace {

GLuint Compile(GLenum kind, const Shader& shader, std::initializer_list<std::string_view> parts) {
    std::string source = "#version 300 es\nprecision highp float;\n";
    for (std::string_view part : parts) source += part;
    GLuint id = glCreateShader(kind);
    const char* text = source.c_str();
    glShaderSource(id, 1, &text, nullptr);
    glCompileShader(id);
    GLint sound = 0;
    glGetShaderiv(id, GL_COMPILE_STATUS, &sound);
    if (!sound) {
        char fault[2000] = {};
        glGetShaderInfoLog(id, sizeof fault, nullptr, fault);
        throw Error("The shader \"" + std::string(shader.name) + "\" does not compile: " + fault);
    }
    return id;
}

}

DevicePrograms::~DevicePrograms() {
    for (auto& [shader, program] : programs_) glDeleteProgram(program.id);
}

const DevicePrograms::Program& DevicePrograms::Get(const Shader& shader) {
    Program& program = programs_[&shader];
    if (program.id) return program;

    GLuint vertex = Compile(GL_VERTEX_SHADER, shader, {shader.models ? ModelVertexCode : PictureVertexCode});
    GLuint fragment = Compile(GL_FRAGMENT_SHADER, shader,
                              {shader.models ? ModelFragmentStart : PictureFragmentStart, shader.code,
                               shader.models ? ModelFragmentEnd : PictureFragmentEnd});
    program.id = glCreateProgram();
    glAttachShader(program.id, vertex);
    glAttachShader(program.id, fragment);
    glLinkProgram(program.id);
    glDeleteShader(vertex);
    glDeleteShader(fragment);

    program.world = glGetUniformLocation(program.id, "uWorld");
    program.viewProjection = glGetUniformLocation(program.id, "uViewProjection");
    program.clip = glGetUniformLocation(program.id, "uClip");
    program.time = glGetUniformLocation(program.id, "uTime");
    program.glyphs = glGetUniformLocation(program.id, "uGlyphs");
    program.marks = glGetUniformLocation(program.id, "uMarks");
    GLint count = 0;
    glGetProgramiv(program.id, GL_ACTIVE_UNIFORMS, &count);
    for (GLuint i = 0; i < static_cast<GLuint>(count); ++i) {
        char name[100];
        GLint size;
        GLenum type;
        glGetActiveUniform(program.id, i, sizeof name, nullptr, &size, &type, name);
        if (name[0] == '_') program.values.push_back({name, glGetUniformLocation(program.id, name), type});
    }
    // Texture 0 is the batch's picture or the mesh's poses; the material's textures follow.
    glUseProgram(program.id);
    GLint unit = 0;
    for (const Uniform& value : program.values)
        if (value.type == GL_SAMPLER_2D) glUniform1i(value.location, ++unit);
    return program;
}

}
