#version 330 core
in vec2 spot;
in vec4 colour;
uniform sampler2D page;
out vec4 result;

void main()
{
    result = texture(page, spot) * colour;
}
