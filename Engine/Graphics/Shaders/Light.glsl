// What all surfaces outdoors share. Colours are multiplied as they are written on the screen, not as light adds up.
uniform vec3 eye, toSun, lit, shade;
uniform float time;

// The soft shoulder that every picture ends with.
vec3 grade(vec3 color) {
    return color * 1.03 - color * color * color * 0.055;
}
