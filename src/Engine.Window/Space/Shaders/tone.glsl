// Straight up to the middle tones, then a soft shoulder: colours stay as chosen, highlights don't burn out. The same curve lies in the colours of baked places.
vec3 tone(vec3 light)
{
    const float knee = 0.42;
    vec3 bent = knee + (1.0 - knee) * (1.0 - exp(-(light - knee) / (1.0 - knee)));
    return pow(clamp(mix(bent, light, lessThan(light, vec3(knee))), 0.0, 1.0), vec3(1.0 / 2.2));
}
