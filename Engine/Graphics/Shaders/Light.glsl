// What all surfaces outdoors share. Colours are multiplied as they are written on the screen, not as light adds up.
uniform vec3 eye, toSun, lit, shade;
uniform vec4 fogAway, fogTowardsSun;
uniform vec3 fogShape; // start, 1 / length, most
uniform float time;
uniform mat4 toShadow;
uniform vec4 shadowArea; // centre x and z, reach, step towards the light
uniform sampler2D shadowPicture;

vec3 fog(vec3 color, vec3 point) {
    vec3 way = point - eye;
    float distance = length(way);
    float thickness = (1.0 - exp(-max(distance - fogShape.x, 0.0) * fogShape.y)) * fogShape.z;
    float towardsSun = max(dot(way / distance, toSun), 0.0);
    towardsSun *= towardsSun;
    return mix(color, mix(fogAway.rgb, fogTowardsSun.rgb, towardsSun * towardsSun), thickness);
}

// 1 in the sun, 0 in the shadow of something near; soft over one texel.
float sunAt(vec3 point, vec3 normal) {
    vec3 place = (toShadow * vec4(point + normal * shadowArea.w, 1.0)).xyz * 0.5 + 0.5;
    vec2 size = vec2(textureSize(shadowPicture, 0));
    vec2 texel = place.xy * size - 0.5;
    vec2 part = fract(texel), first = (floor(texel) + 0.5) / size, next = 1.0 / size;
    float depth = place.z - 0.0006;
    vec4 free = vec4(
        step(depth, texture(shadowPicture, first).r),
        step(depth, texture(shadowPicture, first + vec2(next.x, 0.0)).r),
        step(depth, texture(shadowPicture, first + vec2(0.0, next.y)).r),
        step(depth, texture(shadowPicture, first + next).r));
    return mix(mix(free.x, free.y, part.x), mix(free.z, free.w, part.x), part.y);
}

// How much the shadow picture counts here: it ends softly where its area ends.
float shadowShare(vec3 point) {
    return 1.0 - smoothstep(shadowArea.z * 0.72, shadowArea.z * 0.95, length(point.xz - shadowArea.xy));
}

// The soft shoulder that every picture ends with.
vec3 grade(vec3 color) {
    return color * 1.03 - color * color * color * 0.055;
}
