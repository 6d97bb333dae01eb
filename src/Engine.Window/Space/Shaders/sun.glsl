// What the sun sees of near bodies: see SunMap.
uniform sampler2D sunDepth;
uniform mat4 sunView;
uniform float sunDeep;  // metres from the nearest to the farthest depth
uniform float sunTexel; // metres that one of its texels covers

/// The share of looks around a spot that the sun reaches; wide tells how far around, in texels.
float sunlit(vec3 world, float slope, float wide)
{
    vec3 at = (sunView * vec4(world, 1.0)).xyz * 0.5 + 0.5;
    if (at.z > 1.0 || any(lessThan(at.xy, vec2(0.0))) || any(greaterThan(at.xy, vec2(1.0)))) return 1.0;
    vec2 texel = wide / vec2(textureSize(sunDepth, 0));
    float bias = (0.014 + sunTexel * 2.5 + 0.03 * (1.0 - clamp(slope, 0.0, 1.0))) / sunDeep, sum = 0.0;
    for (int y = 0; y < 4; y++)
        for (int x = 0; x < 4; x++)
            sum += at.z - bias > texture(sunDepth, at.xy + (vec2(x, y) - 1.5) * texel).r ? 0.0 : 1.0;
    return sum / 16.0;
}
