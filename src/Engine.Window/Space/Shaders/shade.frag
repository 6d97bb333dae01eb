#version 330 core
// Lays the shadows of bodies on whatever the still shows.
#include "sun.glsl"
in vec2 spot;
uniform sampler2D depth;
uniform mat4 back; // from the cube of -1 to 1 to the world
uniform float strength;
uniform vec3 colour; // of the light that is left
uniform sampler2D sunny; // where the place has sun
uniform vec4 ground;     // from x, z to x, z
out vec4 result;

void main()
{
    vec4 at = back * vec4(vec3(spot, texture(depth, spot).r) * 2.0 - 1.0, 1.0);
    vec3 world = at.xyz / at.w;
    float sun = texture(sunny, (world.xz - ground.xy) / (ground.zw - ground.xy)).r;
    float shade = (1.0 - sunlit(world, 1.0, 2.2)) * strength * sun;
    result = vec4(colour * shade, shade);
}
