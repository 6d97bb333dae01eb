#version 330 core
// Lays down what was drawn at up to twice the size, with its depth.
in vec2 spot;
uniform sampler2D picture;
uniform sampler2D depth;
uniform vec2 scale, shift; // from shares of the screen to those of the picture
uniform vec2 texel;
out vec4 result;

void main()
{
    vec2 at = spot * scale + shift;
    result = texture(picture, at);
    if (result.a == 0.0) discard;
    // The nearer of two, so that soft edges are not lost before another figure.
    gl_FragDepth = min(texture(depth, at - texel * 0.5).r, texture(depth, at + texel * 0.5).r);
}
