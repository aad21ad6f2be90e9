/*
 * Turns the look of a batch into a string of define lines, which is both the key of a program and
 * the text that switches parts of the two sources on. Use finds or links that program, makes it
 * current and tells it the size of the target. Positions are pixels from the lower left,
 * multiplied by their z: in a width of 800, an x of 400 with a z of 1 comes to 400 * 2 / 800 - 1 =
 * 0, the middle.
 */
#include "engine/render/Shaders.h"

#include "engine/base/Error.h"
#include "engine/graphics/Surface.h"

#include <GLES3/gl3.h>

namespace engine {
namespace {

// Surfaces hold their top row first.
constexpr const char* VERTEX_SOURCE = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 place;
layout(location = 2) in vec4 color;
uniform vec2 targetSize;
out vec2 uv;
out vec4 tint;

void main()
{
    gl_Position = vec4(position.xy * 2.0 / targetSize - position.z, 0.0, position.z);
    uv = vec2(place.x, 1.0 - place.y);
    tint = color;
})";

// The bias picks the level that has between one and two pixels for each on the screen: sharp, without flicker.
constexpr const char* FRAGMENT_SOURCE = R"(
precision highp float;
uniform sampler2D picture, mask;
in vec2 uv;
in vec4 tint;
out vec4 result;

void main()
{
    vec4 color = vec4(1.0);
#if defined(COVERAGE)
    color = texture(picture, uv).rrrr;
#elif defined(PICTURE) && defined(BLUR)
    color = vec4(0.0);
    vec2 across = dFdx(uv) * 3.0, up = dFdy(uv) * 3.0;
    for (int y = -2; y <= 2; ++y) {
        for (int x = -2; x <= 2; ++x) {
            float weight = float((3 - abs(x)) * (3 - abs(y))) / 81.0;
            color += texture(picture, uv + across * float(x) + up * float(y), 1.5) * weight;
        }
    }
#elif defined(PICTURE)
    color = texture(picture, uv, -0.6);
#endif
    color *= tint;
    float brightness = dot(color.rgb, vec3(0.299, 0.587, 0.114));
#if defined(GREY)
    color.rgb = mix(vec3(0.12, 0.10, 0.25) * color.a, vec3(0.96, 0.94, 1.0), brightness); // as grey as dusk
#elif defined(SEPIA)
    color.rgb = min(brightness * vec3(1.12, 0.94, 0.68), color.a > 0.0 ? color.a : 1.0); // light has no alpha
#endif
#if defined(MASK)
    color *= texelFetch(mask, ivec2(gl_FragCoord.xy), 0).a;
#endif
    result = color;
})";

// The order is fixed, so equal looks give equal keys. The number of a mask stays out, as it makes
// no difference to the source.
std::string SwitchesFor(const DrawList::Look& look)
{
    std::string switches;
    if (look.surface)
        switches += look.surface->format == Surface::Format::Coverage ? "#define COVERAGE\n" : "#define PICTURE\n";
    if (look.mask != DrawList::NO_MASK)
        switches += "#define MASK\n";
    switch (look.effect) {
    case Effect::Grey: return switches + "#define GREY\n";
    case Effect::Sepia: return switches + "#define SEPIA\n";
    // Only a picture is blurred; with COVERAGE or without a surface this switch changes nothing.
    // The 25 weights go from 9/81 in the middle to 1/81 at the corners and add up to 1, so the
    // brightness is kept.
    case Effect::Blur: return switches + "#define BLUR\n";
    default: return switches;
    }
}

void Attach(GLuint program, GLenum kind, const std::string& switches, const char* source)
{
    // The version has to be the first line, and the switches must come before the source that asks
    // for them.
    const char* pieces[] = {"#version 300 es\n", switches.c_str(), source};
    const GLuint shader = glCreateShader(kind);
    glShaderSource(shader, std::size(pieces), pieces, nullptr);
    glCompileShader(shader);
    glAttachShader(program, shader);
    glDeleteShader(shader);
}

} // namespace

void Shaders::Use(const DrawList::Look& look, Vec2 targetSize)
{
    const std::string switches = SwitchesFor(look);
    Program& program = programs[switches];
    // A new entry has the name 0, which no program has. It keeps that if Link raises, so the next
    // call tries again.
    if (!program.name)
        program = Link(switches);
    glUseProgram(program.name);
    glUniform2f(program.targetSize, targetSize.x, targetSize.y);
}

Shaders::Program Shaders::Link(const std::string& switches)
{
    const GLuint program = glCreateProgram();
    Attach(program, GL_VERTEX_SHADER, switches, VERTEX_SOURCE);
    Attach(program, GL_FRAGMENT_SHADER, switches, FRAGMENT_SOURCE);
    glLinkProgram(program);
    GLint linked = false;
    glGetProgramiv(program, GL_LINK_STATUS, &linked);
    if (!linked) {
        char reason[1024] = "";
        glGetProgramInfoLog(program, sizeof reason, nullptr, reason);
        Raise("The graphics driver refuses a shader: {}", reason);
    }
    // Uniforms are set in the current program and stay with it, so once is enough for the units. A
    // sampler that the switches leave out has the location -1, which the driver ignores.
    glUseProgram(program);
    glUniform1i(glGetUniformLocation(program, "picture"), PictureUnit);
    glUniform1i(glGetUniformLocation(program, "mask"), MaskUnit);
    return {program, glGetUniformLocation(program, "targetSize")};
}

} // namespace engine
