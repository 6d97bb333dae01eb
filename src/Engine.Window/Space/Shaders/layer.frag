#version 330 core
// Lays down what was drawn at twice the size, with its depth.
in vec2 spot;
uniform sampler2D picture;
uniform sampler2D depth;
uniform vec2 corner, size; // where that lies, as shares of the screen
out vec4 result;

void main()
{
    vec2 at = (spot - corner) / size;
    result = texture(picture, at);
    if (result.a == 0.0) discard;
    gl_FragDepth = texture(depth, at).r;
}
