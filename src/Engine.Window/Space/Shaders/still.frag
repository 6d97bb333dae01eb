#version 330 core
// Brings the still down to the size of the screen, with its depth.
#include "finish.glsl"
in vec2 spot;
uniform sampler2D still;
uniform sampler2D depth;
uniform sampler2D glow;
out vec4 result;

void main()
{
    result = vec4(finish(texture(still, spot).rgb, texture(glow, spot)), 1.0);
    gl_FragDepth = texture(depth, spot).r;
}
