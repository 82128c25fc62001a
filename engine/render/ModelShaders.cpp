#include "engine/render/ShaderSource.hpp"

namespace engine {

// Each Shade may use:
//   vColor                   the piece's colour, with its owner's colours in it
//   vNormal, vHeight         of unit length only after normalize; above the model's foot
//   vTint, vFlash            the model's "_TintColor" and "_FlashLight"
const std::string_view ModelVertexCode = R"(
layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec3 aNormal;
layout(location = 2) in vec4 aColor;
layout(location = 3) in uvec2 aTagAndPart;
layout(location = 4) in vec4 aRowX;
layout(location = 5) in vec4 aRowY;
layout(location = 6) in vec4 aRowZ;
layout(location = 7) in float aStep;
layout(location = 8) in vec4 aMain;
layout(location = 9) in vec4 aDark;
layout(location = 10) in vec4 aLight;
layout(location = 11) in vec4 aTint;
layout(location = 12) in vec2 aCampAndFlash;
uniform mat4 uViewProjection;
uniform highp sampler2D uPoses;
out vec4 vColor, vTint;
out vec3 vNormal;
out float vHeight, vFlash;
void main() {
    vec4 place = vec4(aPosition, 1.0);
    vec3 normal = aNormal;
    if (aStep >= 0.0) {
        ivec2 pose = ivec2(int(aTagAndPart.y) * 3, int(aStep));
        vec4 x = texelFetch(uPoses, pose, 0), y = texelFetch(uPoses, pose + ivec2(1, 0), 0),
             z = texelFetch(uPoses, pose + ivec2(2, 0), 0);
        place = vec4(dot(x, place), dot(y, place), dot(z, place), 1.0);
        normal = vec3(dot(x.xyz, normal), dot(y.xyz, normal), dot(z.xyz, normal));
    }
    gl_Position = uViewProjection * vec4(dot(aRowX, place), dot(aRowY, place), dot(aRowZ, place), 1.0);
    vNormal = vec3(dot(aRowX.xyz, normal), dot(aRowY.xyz, normal), dot(aRowZ.xyz, normal));
    vHeight = place.y;

    uint slot = aTagAndPart.x & 3u, only = aTagAndPart.x >> 2;
    vColor = aColor * 2.0;
    if (slot > 0u) vColor.rgb *= slot == 1u ? aMain.rgb : slot == 2u ? aDark.rgb : aLight.rgb;
    vTint = aTint;
    vFlash = aCampAndFlash.y;
    // The sign of another camp.
    if (only > 0u && float(only) - 1.0 != min(aCampAndFlash.x, 5.0)) gl_Position = vec4(0.0, 0.0, 2.0, 1.0);
}
)";

const std::string_view ModelFragmentStart = R"(
in vec4 vColor, vTint;
in vec3 vNormal;
in float vHeight, vFlash;
uniform float uTime;
out vec4 oColor;
)";

const std::string_view ModelFragmentEnd = R"(
void main() { oColor = Shade(); }
)";

// Without light.
constexpr std::string_view PlainCode = R"(
vec4 Shade() {
    vec4 c = vColor * vTint;
    return vec4(c.rgb * c.a, c.a);
})";

const std::vector<Shader> ModelShaders = {
    // Soft light from the left, above and in front; rosy shade, darker at the foot, a touch of gloss.
    {.name = "Model",
     .code = R"(
vec4 Shade() {
    vec3 n = normalize(vNormal);
    float sun = max(dot(n, vec3(-0.499, 0.759, -0.419)) * 0.8 + 0.2, 0.0);
    vec3 light = mix(vec3(0.66, 0.57, 0.58), vec3(0.72, 0.74, 0.79), n.y * 0.5 + 0.5) + vec3(0.46, 0.43, 0.36) * sun;
    float foot = mix(0.80, 1.0, smoothstep(0.0, 0.10, vHeight));
    float gloss = smoothstep(0.90, 1.0, dot(n, vec3(-0.260, 0.771, -0.581))) * 0.10;
    return vec4(mix((vColor.rgb * light * foot + gloss) * vTint.rgb, vec3(1.0), vFlash), 1.0);
})",
     .blending = Blending::None,
     .models = true},
    // Plain colours, which can be transparent: the ground, patches on it below the lines, rings and marks above them.
    {.name = "Ground", .code = PlainCode, .models = true, .queue = 2100},
    {.name = "Patch", .code = PlainCode, .models = true, .queue = 2150},
    {.name = "Flat", .code = PlainCode, .models = true, .queue = 2300},
    // Tints what is below it; the opacity says how much.
    {.name = "Shadow",
     .code = R"(
vec4 Shade() {
    float a = vColor.a * vTint.a;
    return vec4(mix(vec3(1.0), vec3(0.66, 0.70, 0.80), a * a * (3.0 - 2.0 * a)), 1.0);
})",
     .blending = Blending::Multiply,
     .models = true,
     .queue = 2400},
};

}
