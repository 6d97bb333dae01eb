#version 330 core
// How much of the light the corners of a picture lose.
#include "finish.glsl"
in vec2 spot;
out vec4 result;
void main() { result = vec4(1.0 - finish(vec3(1.0), vec4(vec3(0.0), cornerAt(spot))), 0.0); }
