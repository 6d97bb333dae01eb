#version 330 core
// Red: sways in the wind. Green: burns. Blue: flows.
in vec2 spot;
in float sway;
uniform sampler2D cover;
uniform float wet; // 1 while the ground is drawn: its painting marks water in the fourth channel
out vec4 result;

void main()
{
    float water = wet > 0.5 ? texture(cover, spot).a : 0.0;
    result = vec4(max(sway, 0.0), max(-sway, 0.0), water, 1.0);
}
