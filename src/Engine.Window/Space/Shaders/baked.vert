#version 330 core
// Light is already in the colours: only the distance fade is worked out here.
layout(location = 0) in vec3 position;
layout(location = 2) in vec4 colour; // alpha tells how the corner moves
layout(location = 3) in vec2 paint;
uniform mat4 view;
uniform vec3 shift;
uniform vec3 eye;
uniform vec2 fog; // where it begins and where nothing else is left
out vec2 spot;
out vec3 tint;
out float fade;
out float sway;

void main()
{
    float f = clamp((distance(position, eye) - fog.x) / (fog.y - fog.x), 0.0, 1.0);
    fade = 1.0 - (1.0 - f) * (1.0 - f);
    spot = paint;
    tint = colour.rgb;
    sway = (colour.a * 255.0 - 128.0) / 127.0;
    gl_Position = view * vec4(position + shift, 1.0);
}
