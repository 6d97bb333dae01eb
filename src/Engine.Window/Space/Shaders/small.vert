#version 330 core
// A small figure has a corner for every few pixels: light is worked out only there.
#include "corner.glsl"
#include "light.glsl"
noperspective out vec4 shade; // the faces are too small for the difference to be seen

void main()
{
    vec3 world, way;
    bend(world, way);
    shade = light(world, way, position, paintOf(), flareOn(world, way), int(kind.y), true);
    gl_Position = view * vec4(world, 1.0);
}
