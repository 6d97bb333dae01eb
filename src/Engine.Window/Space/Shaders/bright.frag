#version 330 core
// What shines in a block of the picture: some spots of it, each weighed by its brightness.
in vec2 spot;
uniform sampler2D still;
uniform vec2 block;
uniform int looks; // along each side of the block
out vec4 result;

void main()
{
    vec3 sum = vec3(0.0);
    for (int y = 0; y < looks; y++)
        for (int x = 0; x < looks; x++)
        {
            vec2 at = (vec2(float(x), float(y)) + 0.5) / float(looks) - 0.5;
            vec3 c = texture(still, spot + at * block).rgb;
            sum += c * max(0.0, max(c.r, max(c.g, c.b)) - 0.72) / 0.28;
        }
    result = vec4(sum / float(looks * looks), 1.0);
}
