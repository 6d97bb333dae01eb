#version 330 core
#include "corner.glsl"
out vec3 world;
out vec3 way;
out vec3 rest;
out vec4 paint;
flat out int surface;
out vec3 flare;

void main()
{
    bend(world, way);
    rest = position;
    paint = paintOf();
    surface = int(kind.y);
    flare = flareOn(world, way);
    gl_Position = view * vec4(world, 1.0);
}
