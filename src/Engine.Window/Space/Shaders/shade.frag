#version 330 core
// Lays the shadows of near bodies on whatever the still shows.
#include "sun.glsl"
in vec2 spot;
uniform sampler2D depth;
uniform mat4 back; // from the cube of -1 to 1 to the world
uniform float strength;
out vec4 result;

void main()
{
    vec4 at = back * vec4(vec3(spot, texture(depth, spot).r) * 2.0 - 1.0, 1.0);
    float shade = (1.0 - sunlit(at.xyz / at.w, 1.0, 2.2)) * strength;
    result = vec4(vec3(0.05, 0.055, 0.09) * shade, shade);
}
