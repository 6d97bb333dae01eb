// Light worked out for each pixel.
#include "light.glsl"
in vec3 world;
in vec3 way;
in vec3 rest;
in vec4 paint;
in vec3 flare; // light of effects
flat in int surface;
out vec4 result;

void main() { result = light(world, way, rest, paint, flare, surface, gl_FrontFacing); }
