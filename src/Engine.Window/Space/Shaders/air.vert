#version 330 core
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 paint;
layout(location = 2) in vec4 colour; // multiplied by its opacity; opacity 0 only adds light
uniform mat4 view;
out vec2 spot;
out vec4 tint;

void main()
{
    spot = paint;
    tint = colour;
    gl_Position = view * vec4(position, 1.0);
}
