#version 330 core
in vec2 spot;
uniform sampler2D still;
uniform vec2 way; // one spot to the right, or one down
out vec4 result;

void main()
{
    vec3 sum = vec3(0.0);
    for (int i = -6; i <= 6; i++) sum += texture(still, spot + way * float(i)).rgb * (7.0 - abs(float(i)));
    result = vec4(sum / 49.0, 1.0);
}
