// Blurs everything in front of and behind the focus distance, without bleeding sharp objects into the blur.
out vec4 pixel;

uniform sampler2D picture;
uniform sampler2D depth;
uniform vec2 pixelSize;
uniform vec3 lens; // in metres: the nearest and the farthest distance that are drawn, and the one in focus

const float MAX_BLUR = 0.0075;
const int TAPS = 16;

// The blur of a pixel, from 0 near the focus distance to 1 at twice that distance and beyond.
float blurAt(vec2 point) {
    float metres = lens.x * lens.y / (lens.y - texture(depth, point).r * (lens.y - lens.x));
    return clamp((abs(metres - lens.z) / metres - 0.25) * 2.0, 0.0, 1.0);
}

void main() {
    vec2 point = gl_FragCoord.xy * pixelSize;
    float blur = blurAt(point);
    vec4 sum = texture(picture, point);
    float totalWeight = 1.0;
    vec2 reach = vec2(pixelSize.x / pixelSize.y, 1.0) * MAX_BLUR * blur;
    for (int i = 1; i <= TAPS && blur > 0.0; i++) {
        float angle = float(i) * 2.39996;
        vec2 tap = point + vec2(cos(angle), sin(angle)) * sqrt(float(i) / float(TAPS)) * reach;
        float tapWeight = blurAt(tap);
        sum += texture(picture, tap) * tapWeight;
        totalWeight += tapWeight;
    }
    pixel = sum / totalWeight;
}
