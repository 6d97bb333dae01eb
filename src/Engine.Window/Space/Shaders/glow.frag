#version 330 core
#include "finish.glsl"
// Light to be laid over the picture; the fourth channel tells how far a corner sinks back.
in vec2 spot;
uniform sampler2D near;
uniform sampler2D far;
uniform float strength;
out vec4 result;

void main()
{
    result = vec4(min((texture(near, spot).rgb * 0.55 + texture(far, spot).rgb * 0.8) * strength, 0.9), cornerAt(spot));
}
