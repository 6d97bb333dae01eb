// Last touches, the same for a kept still and for each frame of a moving camera: bright spots bleed a little light, corners sink back.
float cornerAt(vec2 spot)
{
    vec2 off = spot * 2.0 - 1.0;
    return pow((off.x * off.x * 0.75 + off.y * off.y * 0.5) / 1.25, 1.6);
}

vec3 finish(vec3 colour, vec4 glow)
{
    return (1.0 - (1.0 - colour) * (1.0 - glow.rgb)) * (1.0 - vec3(0.26, 0.23, 0.17) * glow.a);
}
