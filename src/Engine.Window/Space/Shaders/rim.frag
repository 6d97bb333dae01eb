#version 330 core
// Turns a white silhouette into a golden rim around it and a faint light upon it.
in vec2 spot;
uniform sampler2D silhouette;
uniform vec2 texel;
out vec4 result;

void main()
{
    float inside = texture(silhouette, spot).r, near = 0.0, far = 0.0;
    for (int i = 0; i < 16; i++)
    {
        vec2 way = vec2(cos(float(i) * 0.3927), sin(float(i) * 0.3927)) * texel;
        near = max(near, texture(silhouette, spot + way * 2.4).r);
        far += texture(silhouette, spot + way * 7.0).r / 16.0;
    }
    float rim = near * (1.0 - inside), light = far * 0.55 * (1.0 - inside), solid = max(max(rim, light), inside * 0.13);
    result = vec4(mix(vec3(1.0, 0.78, 0.36), vec3(1.0, 0.9, 0.62), rim) * solid, solid);
}
