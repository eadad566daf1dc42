// Fog varies slowly enough to be computed per vertex: rgb is added, a is how much of the surface's own colour remains.
uniform vec4 fogAway, fogTowardsSun;
uniform vec3 fogShape; // start, 1 / length, maximum

vec4 fogAt(vec3 fromEye) {
    float distance = length(fromEye);
    float thickness = (1.0 - exp(-max(distance - fogShape.x, 0.0) * fogShape.y)) * fogShape.z;
    float towardsSun = max(dot(fromEye / distance, toSun), 0.0);
    towardsSun *= towardsSun;
    // Thin air has a deeper colour than the haze at the horizon, which gives each ridge its own tone.
    vec3 air = mix(fogAway.rgb, fogTowardsSun.rgb, towardsSun * towardsSun);
    return vec4(air * (thickness * (0.7 + 0.3 * thickness)), 1.0 - thickness);
}
