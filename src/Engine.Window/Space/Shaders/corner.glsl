// A corner of a body: moved by up to four bones, with its colour and the light of effects on it.
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 normal;
layout(location = 2) in vec4 colour; // alpha is openness to light
layout(location = 4) in vec4 kind;   // tint slot, surface
layout(location = 5) in vec4 bone;
layout(location = 6) in vec4 weight;
uniform vec4 bones[192];
uniform vec3 tints[61]; // white, then three for each layer
uniform vec3 flares[4]; // place and colour of the two strongest effects nearby
uniform mat4 view;

void bend(out vec3 world, out vec3 way)
{
    // What never bends has no weights: all of it belongs to the first bone.
    vec4 share = weight;
    share.x += 1.0 - dot(weight, vec4(1.0));
    vec4 x = vec4(0.0), y = vec4(0.0), z = vec4(0.0);
    for (int i = 0; i < 4; i++)
    {
        int row = int(bone[i]) * 3;
        x += bones[row] * share[i];
        y += bones[row + 1] * share[i];
        z += bones[row + 2] * share[i];
    }
    vec4 p = vec4(position, 1.0);
    world = vec3(dot(x, p), dot(y, p), dot(z, p));
    way = vec3(dot(x.xyz, normal.xyz), dot(y.xyz, normal.xyz), dot(z.xyz, normal.xyz));
}

vec4 paintOf() { return vec4(pow(colour.rgb, vec3(2.2)) * tints[int(kind.x)], colour.a); }

vec3 flareOn(vec3 world, vec3 way)
{
    vec3 flare = vec3(0.0);
    for (int i = 0; i < 4; i += 2)
    {
        vec3 toward = flares[i] - world;
        float far = length(toward) + 0.01;
        flare += flares[i + 1] * clamp((dot(normalize(way), toward) / far + 0.3) / 1.3, 0.0, 1.0) / (0.25 + far * far);
    }
    return flare;
}
