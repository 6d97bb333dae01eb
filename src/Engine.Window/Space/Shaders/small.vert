#version 330 core
// A small figure has a corner for every few pixels: light is worked out only there.
#include "corner.glsl"
#include "light.glsl"
uniform int outside; // 0 while the inner sides are drawn
noperspective out vec4 shade; // the faces are too small for the difference to be seen

void main()
{
    vec3 world, way;
    bend(world, way);
    shade = light(world, way, position, paintOf(), flareOn(world, way), int(kind.y), outside == 1);
    gl_Position = view * vec4(world, 1.0);
}
