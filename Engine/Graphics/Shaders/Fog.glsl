// Fog changes so slowly over a surface that its corners are enough: rgb to add, a to keep of the surface's own colour.
uniform vec4 fogAway, fogTowardsSun;
uniform vec3 fogShape; // start, 1 / length, most

vec4 fogAt(vec3 way) {
    float distance = length(way);
    float thickness = (1.0 - exp(-max(distance - fogShape.x, 0.0) * fogShape.y)) * fogShape.z;
    float towardsSun = max(dot(way / distance, toSun), 0.0);
    towardsSun *= towardsSun;
    return vec4(mix(fogAway.rgb, fogTowardsSun.rgb, towardsSun * towardsSun) * thickness, 1.0 - thickness);
}
