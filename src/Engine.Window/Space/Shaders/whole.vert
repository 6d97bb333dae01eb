#version 330 core
layout(location = 0) in vec2 place; // one triangle that covers the whole picture
out vec2 spot;

void main()
{
    spot = place * 0.5 + 0.5;
    gl_Position = vec4(place, 0.0, 1.0);
}
