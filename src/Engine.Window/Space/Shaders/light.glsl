// Light on what moves. NEAR adds brush strokes and real shadows, which small figures go without.
#include "tone.glsl"
uniform vec3 eye;
uniform vec3 sunWay;
uniform vec3 sun;
uniform vec3 sky;
uniform vec3 ground;
uniform vec3 rim;
uniform vec3 touch; // light of the pointer, black for all others
uniform vec4 mood;  // a colour laid over everything, and how much of it
#ifdef NEAR
#include "sun.glsl"
float hash(vec3 p) { p = fract(p * 0.3183099 + vec3(0.1, 0.2, 0.3)); p *= 17.0; return fract(p.x * p.y * p.z * (p.x + p.y + p.z)); }

float noise(vec3 p)
{
    vec3 i = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    return mix(mix(mix(hash(i), hash(i + vec3(1, 0, 0)), f.x), mix(hash(i + vec3(0, 1, 0)), hash(i + vec3(1, 1, 0)), f.x), f.y),
               mix(mix(hash(i + vec3(0, 0, 1)), hash(i + vec3(1, 0, 1)), f.x), mix(hash(i + vec3(0, 1, 1)), hash(i + vec3(1, 1, 1)), f.x), f.y), f.z);
}
#endif

/// What a spot of a body looks like. Surfaces: 0 cloth, 1 metal, 2 skin, 3 eyes, 4 hair, 5 glow.
vec4 light(vec3 world, vec3 way, vec3 rest, vec4 paint, vec3 flare, int surface, bool outside)
{
    vec3 n = normalize(outside ? way : -way), toEye = normalize(eye - world);
    vec3 base = paint.rgb;
    float open = paint.a * (outside || surface == 5 ? 1.0 : 0.55); // the inside of collars and capes lies in shade

    // Brush strokes: broad soft patches, warmer where lighter, so that flat colour looks painted.
    float stroke = 0.0;
#ifdef NEAR
    stroke = noise(rest * vec3(13.0, 8.0, 13.0)) * 0.65 + noise(rest * vec3(41.0, 23.0, 41.0)) * 0.35 - 0.5;
    float strength = surface == 2 ? 0.16 : surface == 3 || surface == 5 ? 0.0 : 0.42;
    base *= 1.0 + stroke * strength;
    base = mix(base, base * vec3(1.10, 1.0, 0.86), clamp(stroke * strength * 2.0, -0.6, 0.6));
#endif

    float facing = dot(n, sunWay), wrap = surface == 2 ? 0.38 : 0.22;
    float lit = smoothstep(0.0, 1.0, (facing + wrap) / (1.0 + wrap));
#ifdef NEAR
    lit *= mix(1.0, sunlit(world, facing, 1.1), smoothstep(-0.1, 0.15, facing));
#endif
    vec3 sum = mix(ground, sky, n.y * 0.5 + 0.5) * open * mix(0.75, 1.0, open) + sun * lit * mix(0.55, 1.0, open) + flare * open;
    // Light bleeds red through skin where sun turns into shade.
    if (surface == 2) sum += (vec3(0.30, 0.07, 0.03) * lit * (1.0 - lit) * 2.0 + vec3(0.06, 0.015, 0.01) * open) * dot(sun, vec3(0.3));
    vec3 c = base * sum;

    float shine = max(dot(n, normalize(toEye + sunWay)), 0.0), edge = 1.0 - clamp(dot(n, toEye), 0.0, 1.0), grazing = edge * edge * edge;
    // A processor works out all surfaces for each pixel, and powers take it longest: one has to do for all.
    float spark = pow(shine, surface == 0 ? 1.0 : surface == 1 ? 70.0 : surface == 2 ? 18.0 : surface == 3 ? 90.0 : surface == 4 ? 12.0 : 24.0);
    if (surface == 1)
    {
        // A false mirror with a warm horizon.
        vec3 mirror = reflect(-toEye, n);
        float glare = max(dot(mirror, sunWay), 0.0), glare2 = glare * glare, glare4 = glare2 * glare2;
        float horizon = smoothstep(-0.12, 0.22, mirror.y + stroke * 0.22);
        vec3 warm = vec3(1.0, 0.86, 0.66) * dot(sky + sun * 0.3, vec3(0.36));
        vec3 around = mix(ground * 0.55, mix(warm, sky * 1.25, smoothstep(0.05, 0.75, mirror.y)), horizon) + sun * (glare4 * glare4 * glare * 0.9);
        c = c * 0.42 + base * around * open * 0.85 + sun * spark * 0.55 * lit;
    }
    else if (surface == 3) c += sun * spark * 0.5;
    else if (surface == 4) c += sun * spark * lit * (base * 0.9 + spark * shine * shine * 0.05);
    else if (surface == 2) c += sun * spark * 0.045 * lit;
    else if (surface == 5) c = base * (0.75 + 0.75 * shine) + vec3(0.9) * spark + base * grazing * 0.8;
    if (surface != 5 && outside) c += rim * grazing * (0.35 + 0.65 * clamp(n.y + 0.4, 0.0, 1.0)) * open * (0.35 + base);

    // Who is pointed at gets a bright outline and a little more light everywhere.
    c += touch * (edge * sqrt(edge) * 1.5 + base * 0.5);
    c = mix(c, mood.rgb * (0.35 + dot(c, vec3(0.5))), mood.a);
    float solid = surface == 5 ? open : 1.0;
    return vec4(tone(c) * solid, solid);
}
