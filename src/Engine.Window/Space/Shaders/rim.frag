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
    // Slits between tiles and stones are no edge: there is white all around.
    float edge = 1.0 - smoothstep(0.72, 0.92, far), rim = near * (1.0 - inside) * edge, light = far * 0.55 * (1.0 - inside) * edge, solid = max(max(rim, light), inside * 0.13);
    result = vec4(mix(vec3(1.0, 0.78, 0.36), vec3(1.0, 0.9, 0.62), rim) * solid, solid);
}
