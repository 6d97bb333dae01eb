#version 330 core
layout(location = 0) in vec2 place; // shares of the picture from its upper left corner
out vec2 spot;

void main()
{
    spot = place;
    gl_Position = vec4(place * 2.0 - 1.0, 0.0, 1.0);
}
