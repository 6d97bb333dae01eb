#version 330 core
in vec2 spot;
in vec4 tint;
uniform sampler2D picture;
out vec4 result;
void main() { result = tint * texture(picture, spot); }
