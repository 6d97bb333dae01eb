// What the sun sees of near bodies: see SunMap.
uniform sampler2DShadow sunDepth;
uniform mat4 sunView;
uniform float sunDeep;  // metres from the nearest to the farthest depth
uniform float sunTexel; // metres that one of its texels covers

/// The share of looks around a spot that the sun reaches; wide tells how far around, in texels of the finest picture.
float sunlit(vec3 world, float slope, float wide)
{
    vec3 at = (sunView * vec4(world, 1.0)).xyz * 0.5 + 0.5;
    if (at.z > 1.0 || any(lessThan(at.xy, vec2(0.0))) || any(greaterThan(at.xy, vec2(1.0)))) return 1.0;
    at.z -= (0.014 + sunTexel * 2.5 + 0.03 * (1.0 - clamp(slope, 0.0, 1.0))) / sunDeep;
    vec2 aside = vec2(wide, -wide) / 2048.0;
    // Each of these takes in four texels.
    return 0.25 * (texture(sunDepth, vec3(at.xy + aside.xx, at.z)) + texture(sunDepth, vec3(at.xy + aside.yy, at.z))
        + texture(sunDepth, vec3(at.xy + aside.xy, at.z)) + texture(sunDepth, vec3(at.xy + aside.yx, at.z)));
}
