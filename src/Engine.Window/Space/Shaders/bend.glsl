// Bends the still a little where something moves. Which kinds of movement there are is told before this text: LEAVES, FIRE, WATER.
#include "finish.glsl"
in vec2 spot;
in vec2 wind;
uniform sampler2D still;
uniform sampler2D motion;
uniform sampler2D glow;
uniform float time;
uniform float stir; // grows from 0 to 1 after the camera has come to rest
out vec4 result;

void main()
{
    vec2 at = spot;
    vec3 m = texture(motion, at).rgb * stir;
    float light = 1.0;
#ifdef LEAVES
    at += m.r * wind;
#endif
#ifdef FIRE
    {
        float a = time * 8.0;
        at += m.g * vec2(0.003 * sin(a - at.y * 190.0), 0.005 * sin(a * 1.3 + at.x * 140.0));
        light += m.g * 0.14 * sin(a * 0.7 + at.x * 60.0);
    }
#endif
#ifdef WATER
    {
        float a = time * 1.5 + 2.0 * sin(at.x * 26.0 + time * 0.6);
        at += m.b * vec2(0.0026 * sin(a - at.y * 130.0), 0.0022 * sin(a * 1.2 - at.y * 330.0));
        light += m.b * 0.07 * sin(a - at.y * 260.0 + at.x * 40.0);
    }
#endif
    result = vec4(finish(texture(still, at).rgb * light, texture(glow, spot)), 1.0);
}
