#version 330 core
// What shines in a block of the picture: sixteen spots of it, each weighed by its brightness.
in vec2 spot;
uniform sampler2D still;
uniform vec2 block;
out vec4 result;

void main()
{
    vec3 sum = vec3(0.0);
    for (int i = 0; i < 16; i++)
    {
        vec2 at = (vec2(float(i % 4), float(i / 4)) + 0.5) / 4.0 - 0.5;
        vec3 c = texture(still, spot + at * block).rgb;
        sum += c * max(0.0, max(c.r, max(c.g, c.b)) - 0.72) / 0.28;
    }
    result = vec4(sum / 16.0, 1.0);
}
