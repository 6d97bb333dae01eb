#version 330 core
// Lays down what was drawn at twice the size, with its depth.
in vec2 spot;
uniform sampler2D picture;
uniform sampler2D depth;
out vec4 result;

void main()
{
    result = texture(picture, spot);
    if (result.a == 0.0) discard;
    gl_FragDepth = texture(depth, spot).r;
}
