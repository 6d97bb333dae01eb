#version 330 core
// Lays down a frame of the moving camera. It was drawn at its plain size: steps at edges are smoothed along the edge.
#include "finish.glsl"
in vec2 spot;
uniform sampler2D still;
uniform sampler2D glow;
uniform vec2 texel;
out vec4 result;

float bright(vec3 c) { return dot(c, vec3(0.3, 0.6, 0.1)); }
float near(vec2 way) { return bright(texture(still, spot + texel * way * 0.6).rgb); }

void main()
{
    vec3 c = texture(still, spot).rgb;
    float m = bright(c), a = near(vec2(-1.0, -1.0)), b = near(vec2(1.0, -1.0)), d = near(vec2(-1.0, 1.0)), e = near(vec2(1.0, 1.0));
    float low = min(m, min(min(a, b), min(d, e))), high = max(m, max(max(a, b), max(d, e)));
    if (high - low > 0.04 + high * 0.08)
    {
        vec2 along = vec2((d + e) - (a + b), (a + d) - (b + e));
        along = clamp(along / (min(abs(along.x), abs(along.y)) + 0.03), -3.0, 3.0) * texel;
        c = 0.5 * (texture(still, spot - along * 0.17).rgb + texture(still, spot + along * 0.17).rgb);
        vec3 wide = 0.5 * c + 0.25 * (texture(still, spot - along * 0.5).rgb + texture(still, spot + along * 0.5).rgb);
        float w = bright(wide);
        if (w > low && w < high) c = wide;
    }
    result = vec4(finish(c, texture(glow, spot)), 1.0);
}
