#version 330 core
// Wind changes little from one corner of a tile to the next, so it is worked out only there.
layout(location = 0) in vec2 place; // shares of the picture from its upper left corner
uniform float time;
out vec2 spot;
out vec2 wind;

void main()
{
    spot = place;
    // Gusts wander over the picture, so that not everything bends at once.
    float gust = 0.55 + 0.45 * sin(time * 0.9 - place.x * 7.0), a = time * 2.3 + place.x * 31.0 - place.y * 17.0;
    wind = gust * vec2(0.0021 * sin(a) + 0.0011 * sin(a * 2.3), 0.0012 * sin(a * 1.3 + 2.0));
    gl_Position = vec4(place * 2.0 - 1.0, 0.0, 1.0);
}
