// Finds edges by the brightness of the four corners around a pixel and blurs along them, never across. COPY leaves the edges as they are;
// TRACE does too, and lets an older picture of the same size shine through.
out vec4 pixel;

uniform sampler2D picture;
uniform vec2 pixelSize;
uniform sampler2D before;
uniform float share;

// Where nothing was drawn, the edge counts like one against black.
float brightness(vec4 color) {
    return dot(color, vec4(0.24, 0.47, 0.09, 0.2));
}

vec4 neighbour(int x, int y) {
    return texelFetch(picture, ivec2(gl_FragCoord.xy) + ivec2(x, y), 0);
}

vec4 along(vec2 way) {
    return texture(picture, gl_FragCoord.xy * pixelSize + way);
}

void main() {
    vec4 middle = neighbour(0, 0);
    pixel = middle;
#ifdef TRACE
    pixel = mix(middle, texelFetch(before, ivec2(gl_FragCoord.xy), 0), share);
#elif !defined(COPY)
    float a = brightness(neighbour(-1, -1)), b = brightness(neighbour(1, -1));
    float c = brightness(neighbour(-1, 1)), d = brightness(neighbour(1, 1));
    float here = brightness(middle);
    float darkest = min(here, min(min(a, b), min(c, d)));
    float brightest = max(here, max(max(a, b), max(c, d)));
    if (brightest - darkest < 0.05) return;

    vec2 way = vec2(c + d - a - b, a + c - b - d);
    float least = max((a + b + c + d) * 0.03, 0.008);
    way = clamp(way / (min(abs(way.x), abs(way.y)) + least), -6.0, 6.0) * pixelSize;
    vec4 near = 0.5 * (along(way * (1.0 / 3.0 - 0.5)) + along(way * (2.0 / 3.0 - 0.5)));
    vec4 wide = near * 0.5 + 0.25 * (along(way * -0.5) + along(way * 0.5));
    float result = brightness(wide);
    pixel = result < darkest || result > brightest ? near : wide;
#endif
}
