#include "engine/render/ShaderSource.hpp"

namespace engine {

// Each Shade may use:
//   vColor                   the vertex's colour, multiplied by its opacity, like all colours here
//   vUv0 to vUv3             the vertex's coordinates
//   Texel(uv)                the batch's picture; for a text its letters in white
//   uTime                    seconds; stops while the game is paused
// and declares the material's values that it reads: "uniform float _Bright;"
// It must read textures before it branches or returns: a device looks at the neighbouring pixels to choose the level of
// detail, and some devices know nothing about those that took another branch.
const std::string_view PictureVertexCode = R"(
layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec4 aColor;
layout(location = 2) in vec2 aUv0;
layout(location = 3) in vec2 aUv1;
layout(location = 4) in vec2 aUv2;
layout(location = 5) in vec2 aUv3;
uniform mat4 uWorld, uViewProjection;
out vec4 vColor;
out vec2 vUv0, vUv1, vUv2, vUv3, vPlace;
void main() {
    gl_Position = uViewProjection * (uWorld * vec4(aPosition, 1.0));
    vColor = vec4(aColor.rgb * aColor.a, aColor.a);
    vUv0 = aUv0; vUv1 = aUv1; vUv2 = aUv2; vUv3 = aUv3;
    vPlace = aPosition.xy;
}
)";

const std::string_view PictureFragmentStart = R"(
in vec4 vColor;
in vec2 vUv0, vUv1, vUv2, vUv3, vPlace;
uniform sampler2D uTexture;
uniform vec4 uClip;
uniform float uTime;
out vec4 oColor;

// How much of the pixel lies within the letter, whose edge is moved outwards by so many texels. GlyphAtlas tells how the
// picture is laid out, DistanceField what it holds.
uniform bool uGlyphs;
float Letter(vec2 uv, float outwards) {
    vec2 size = vec2(textureSize(uTexture, 0));
    float page = floor(uv.x / size.x);
    vec4 pages = texture(uTexture, vec2(uv.x / size.x - page, uv.y / size.y));
    float value = page < 1.0 ? pages.r : page < 2.0 ? pages.g : page < 3.0 ? pages.b : pages.a;
    vec2 right = dFdx(uv), up = dFdy(uv);
    float texelsPerPixel = sqrt(abs(right.x * up.y - right.y * up.x));
    return clamp((value * 13.0 - 10.0 + outwards) / max(texelsPerPixel, 0.0001) + 0.5, 0.0, 1.0);
}
vec4 Texel(vec2 uv) { return uGlyphs ? vec4(Letter(uv, vUv3.y)) : texture(uTexture, uv); }
)";

const std::string_view PictureFragmentEnd = R"(
uniform bool uMarks;
void main() {
    oColor = Shade();
    if (any(lessThan(vPlace, uClip.xy)) || any(greaterThan(vPlace, uClip.zw))) discard;
    if (oColor.a <= 0.0) discard; // leaves no mark in a mask
    if (uMarks) oColor.a /= vColor.a; // the shape alone: a faint picture masks as well as a strong one
}
)";

const std::vector<Shader> PictureShaders = {
    {.name = "UI", .code = "vec4 Shade() { return Texel(vUv0) * vColor; }", .plain = true},
    {.name = "Additive",
     .code = "vec4 Shade() { return Texel(vUv0) * vColor; }",
     .blending = Blending::Add,
     .plain = true},
    {.name = "Gray", .code = R"(
vec4 Shade() {
    vec4 c = Texel(vUv0) * vColor;
    return vec4(vec3(dot(c.rgb, vec3(0.30, 0.59, 0.11))), c.a);
})"},
    {.name = "MarkGray", .code = R"(
vec4 Shade() {
    vec4 c = Texel(vUv0) * vColor;
    return vec4(vec3(dot(c.rgb, vec3(0.30, 0.59, 0.11))) * 0.6, c.a);
})"},
    {.name = "Light", .code = R"(
uniform float _Bright;
vec4 Shade() {
    vec4 c = Texel(vUv0) * vColor;
    return vec4(min(c.rgb * _Bright, vec3(c.a)), c.a);
})"},
    // Bright stripes run over the screen, 700 units apart.
    {.name = "Flash", .code = R"(
vec4 Shade() {
    vec4 c = Texel(vUv0) * vColor;
    float stripe = fract((vPlace.x + vPlace.y * 0.4) / 700.0 - uTime * 0.5);
    float near = 1.0 - smoothstep(0.0, 0.07, abs(stripe - 0.5));
    return vec4(c.rgb + (vec3(c.a) - c.rgb) * near * 0.6, c.a);
})"},
    // For texts whose quads were enlarged by the width of the outline, in units. uv1 and uv2 are the corners of the
    // area that the letter covered before; uv3.x is -1 for a second text that lies behind as a shadow.
    {.name = "Unlit/OutlineShader", .code = R"(
uniform vec4 _OutlineColor, _ShadowOutlineColor;
uniform float _OutlineWidth, _ShadowOutlineWidth;
vec4 Shade() {
    bool shadow = vUv3.x < 0.0;
    vec4 edge = shadow ? _ShadowOutlineColor : _OutlineColor;
    float texelsPerUnit = length(dFdx(vUv0)) / max(length(dFdx(vPlace)), 0.0001);
    float width = min((shadow ? _ShadowOutlineWidth : _OutlineWidth) * texelsPerUnit, 9.0);
    float inside = Letter(vUv0, vUv3.y), all = Letter(vUv0, vUv3.y + width);
    // Further out the picture holds other letters.
    vec2 beyond = max(vUv1 - vUv0, vUv0 - vUv2);
    if (max(beyond.x, beyond.y) + vUv3.y > 9.0) return vec4(0.0);
    return vColor * inside + vec4(edge.rgb, 1.0) * edge.a * vColor.a * max(all - inside, 0.0);
})"},
    // Lines; the vertices hold everything they show.
    {.name = "Line", .code = "vec4 Shade() { return vColor; }", .queue = 2200, .plain = true},
    {.name = "Arrows", .code = "vec4 Shade() { return vColor; }", .queue = 2210, .plain = true},
    // Like the models' "Shadow".
    {.name = "SoftShadow",
     .code = R"(
vec4 Shade() {
    float a = vColor.a;
    return vec4(mix(vec3(1.0), vec3(0.66, 0.70, 0.80), a * a * (3.0 - 2.0 * a)), 1.0);
})",
     .blending = Blending::Multiply,
     .queue = 2400,
     .plain = true},
    {.name = "Scroll",
     .code = R"(
uniform sampler2D _Tex;
uniform vec2 _TexScale;
uniform float _Vspeed;
vec4 Shade() {
    vec2 at = vUv0 * _TexScale - vec2(uTime * _Vspeed, 0.0);
    return textureGrad(_Tex, fract(at), dFdx(at), dFdy(at)) * vColor;
})",
     .queue = 2210},
    // The part of the picture up to _Progress (0 to 1) from the left; _FlashLight turns it white.
    {.name = "Progress", .code = R"(
uniform float _Progress, _FlashLight;
vec4 Shade() {
    vec4 c = Texel(vUv0) * vColor * step(vUv1.x, _Progress);
    return vec4(mix(c.rgb, vec3(c.a), _FlashLight), c.a);
})"},
};

}
