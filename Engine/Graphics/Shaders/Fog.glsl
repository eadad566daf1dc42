// Fog changes so slowly over a surface that its corners are enough: rgb to add, a to keep of the surface's own colour.
uniform vec4 fogAway, fogTowardsSun;
uniform vec3 fogShape; // start, 1 / length, most

vec4 fogAt(vec3 way) {
    float distance = length(way);
    float thickness = (1.0 - exp(-max(distance - fogShape.x, 0.0) * fogShape.y)) * fogShape.z;
    float towardsSun = max(dot(way / distance, toSun), 0.0);
    towardsSun *= towardsSun;
    // Thin air is deeper in colour than the haze before the horizon: so ridge after ridge stands in a tone of its own.
    vec3 air = mix(fogAway.rgb, fogTowardsSun.rgb, towardsSun * towardsSun);
    return vec4(air * (thickness * (0.7 + 0.3 * thickness)), 1.0 - thickness);
}
