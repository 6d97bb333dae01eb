#version 330 core
layout(location = 0) in vec2 place; // pixels from the upper left corner
layout(location = 1) in vec2 paint;
layout(location = 2) in vec4 tint;
uniform vec2 size;
out vec4 colour;
out vec2 spot;

void main()
{
    spot = paint;
    colour = tint;
    gl_Position = vec4(place / size * 2.0 - 1.0, 0.0, 1.0);
}
