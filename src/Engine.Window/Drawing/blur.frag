#version 330 core
in vec2 spot;
uniform sampler2D picture;
uniform vec2 direction; // to the next pixel
uniform float width; // of the bell curve, in pixels
uniform float liveliness; // 1 leaves the colours as they are
out vec4 result;

void main()
{
    vec4 sum = vec4(0.0);
    float weights = 0.0;
    for (int i = -6; i <= 6; i++)
    {
        float weight = exp(-float(i * i) / (2.0 * width * width));
        sum += texture(picture, spot + direction * float(i)) * weight;
        weights += weight;
    }
    result = sum / weights;
    result.rgb = clamp(mix(vec3(dot(result.rgb, vec3(0.3, 0.59, 0.11))), result.rgb, liveliness), 0.0, result.a);
}
