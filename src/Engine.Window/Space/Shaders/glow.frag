#version 330 core
// Light to be laid over the picture; the fourth channel tells how far a corner sinks back.
in vec2 spot;
uniform sampler2D near;
uniform sampler2D far;
uniform float strength;
out vec4 result;

void main()
{
    vec2 off = spot * 2.0 - 1.0;
    float corner = (off.x * off.x * 0.75 + off.y * off.y * 0.5) / 1.25;
    result = vec4(min((texture(near, spot).rgb * 0.55 + texture(far, spot).rgb * 0.8) * strength, 0.9), pow(corner, 1.6));
}
