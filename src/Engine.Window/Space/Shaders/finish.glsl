// Last touches, the same for a kept still and for each frame of a moving camera: bright spots bleed a little light, corners sink back.
vec3 finish(vec3 colour, vec4 glow)
{
    return (1.0 - (1.0 - colour) * (1.0 - glow.rgb)) * (1.0 - vec3(0.26, 0.23, 0.17) * glow.a);
}
