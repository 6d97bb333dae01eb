#version 330 core
// Lays down a frame of the moving camera. It was drawn at its plain size: steps at edges are smoothed along the edge.
#include "finish.glsl"
in vec2 spot;
uniform sampler2D still; // its fourth channel tells how bright a place is
uniform sampler2D glow;
uniform vec2 texel;
out vec4 result;

float near(ivec2 way) { return texelFetch(still, clamp(ivec2(gl_FragCoord.xy) + way, ivec2(0), textureSize(still, 0) - 1), 0).a; }

void main()
{
    // Looks without a filter cost a processor a third.
    float a = near(ivec2(-1, -1)), b = near(ivec2(1, -1)), d = near(ivec2(-1, 1)), e = near(ivec2(1, 1));
    float low = min(min(a, b), min(d, e)), high = max(max(a, b), max(d, e));
    vec2 along = vec2((d + e) - (a + b), (a + d) - (b + e));
    along = high - low > 0.04 + high * 0.08 ? clamp(along / (min(abs(along.x), abs(along.y)) + 0.03), -3.0, 3.0) * texel * 0.3 : vec2(0.0);
    vec3 c = 0.5 * (texture(still, spot - along).rgb + texture(still, spot + along).rgb);
    result = vec4(finish(c, texture(glow, spot)), 1.0);
}
