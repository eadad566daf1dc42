// Shared by all outdoor surfaces. Colours are multiplied in screen space (sRGB), not in linear light.
uniform vec3 eye, toSun, lit, shade;
uniform float time;

// The tone curve with a soft shoulder that every picture ends with.
vec3 grade(vec3 color) {
    return color * 1.03 - color * color * color * 0.055;
}
