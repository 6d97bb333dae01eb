#version 330 core
in vec4 colour;
in vec2 spot;
uniform sampler2D page;
out vec4 result;

void main()
{
    result = texture(page, spot) * colour;
}
