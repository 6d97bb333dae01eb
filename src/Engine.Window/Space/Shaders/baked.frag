#version 330 core
in vec2 spot;
in vec3 tint;
in float fade;
uniform sampler2D cover;
uniform float gain;    // 2 for the grey tile of brush strokes, 1 for finished paintings
uniform float sharper; // below 0 while the camera moves: a frame of plain size would else look softer than the still
uniform vec3 fogColour;
out vec4 result;

void main()
{
    result = vec4(mix(tint * texture(cover, spot, sharper).rgb * gain, fogColour, fade), 1.0);
}
