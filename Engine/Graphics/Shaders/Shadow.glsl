// The sun's picture of what is near.
uniform vec4 shadowArea; // centre x and z, reach, step towards the light

#ifdef VERTEX
uniform mat4 toShadow;

vec3 inShadowPicture(vec3 point, vec3 normal) {
    return (toShadow * vec4(point + normal * shadowArea.w, 1.0)).xyz * 0.5 + vec3(0.5, 0.5, 0.4994);
}
#else
uniform sampler2D shadowPicture;

// 1 in the sun, 0 in a shadow; soft over one texel.
float sunAt(vec3 place) {
    vec2 size = vec2(textureSize(shadowPicture, 0));
    vec2 texel = place.xy * size - 0.5;
    vec2 part = fract(texel);
#ifdef GL_ARB_texture_gather
    vec4 free = step(place.z, textureGather(shadowPicture, (floor(texel) + 1.0) / size)).wzxy;
#else
    vec2 first = (floor(texel) + 0.5) / size, next = 1.0 / size;
    vec4 free = step(place.z, vec4(
        texture(shadowPicture, first).r,
        texture(shadowPicture, first + vec2(next.x, 0.0)).r,
        texture(shadowPicture, first + vec2(0.0, next.y)).r,
        texture(shadowPicture, first + next).r));
#endif
    return mix(mix(free.x, free.y, part.x), mix(free.z, free.w, part.x), part.y);
}

// How much the shadow picture counts here: it ends softly where its area ends.
float shadowShare(vec2 place) {
    vec2 way = place - shadowArea.xy;
    float reach = shadowArea.z * shadowArea.z;
    return 1.0 - smoothstep(reach * 0.52, reach * 0.9, dot(way, way));
}
#endif
