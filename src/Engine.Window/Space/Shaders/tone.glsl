// Straight up to the middle tones, then a soft shoulder: colours stay as chosen, highlights don't burn out. The same curve lies in the
// colours of baked places, with a knee at 0.42 and the screen's own 1 / 2.2; this fraction is off by less than half a step of 255.
vec3 tone(vec3 light)
{
    vec3 r = sqrt(max(light, 0.0));
    return min(r * (1.38577 + r * (2.06364 * r - 1.47075)) / (1.0 + r * (0.16194 + r * (1.97984 * r - 0.93962))), 1.0);
}
