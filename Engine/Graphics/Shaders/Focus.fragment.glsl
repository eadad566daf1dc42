// Blurs everything in front of and behind the focus distance, without bleeding sharp objects into the blur.
out vec4 pixel;

uniform sampler2D picture;
uniform sampler2D depth;
uniform vec2 pixelSize;
uniform vec3 lens;

const float WIDEST = 0.0075;
const int TAPS = 16;

// The blur of a pixel, from 0 near the focus distance to 1 at twice that distance and beyond.
float blurAt(vec2 place) {
    float metres = lens.x * lens.y / (lens.y - texture(depth, place).r * (lens.y - lens.x));
    return clamp((abs(metres - lens.z) / metres - 0.25) * 2.0, 0.0, 1.0);
}

void main() {
    vec2 place = gl_FragCoord.xy * pixelSize;
    float blur = blurAt(place);
    vec4 sum = texture(picture, place);
    float weight = 1.0;
    vec2 reach = vec2(pixelSize.x / pixelSize.y, 1.0) * WIDEST * blur;
    for (int i = 1; i <= TAPS && blur > 0.0; i++) {
        float angle = float(i) * 2.39996;
        vec2 tap = place + vec2(cos(angle), sin(angle)) * sqrt(float(i) / float(TAPS)) * reach;
        float share = blurAt(tap);
        sum += texture(picture, tap) * share;
        weight += share;
    }
    pixel = sum / weight;
}
