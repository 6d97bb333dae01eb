#version 330 core
// Brings a double-sized picture down to size, and warms its lights.
in vec2 spot;
uniform sampler2D picture;
out vec4 result;

void main()
{
    vec4 drawn = texture(picture, spot);
    vec3 c = drawn.rgb / max(drawn.a, 0.004); // where the picture is half see-through its colour is mixed with black
    float light = dot(c, vec3(0.30, 0.59, 0.11));
    c = mix(vec3(light), c, 1.08);
    c = mix(c * vec3(0.97, 0.99, 1.05), c * vec3(1.03, 1.0, 0.95), light);
    result = vec4(clamp(c, 0.0, 1.0) * drawn.a, drawn.a);
}
