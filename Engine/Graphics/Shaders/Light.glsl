// What all surfaces outdoors share. Colours are multiplied as they are written on the screen, not as light adds up.
uniform vec3 eye, toSun, lit, shade;
uniform vec4 fogAway, fogTowardsSun;
uniform vec3 fogShape; // start, 1 / length, most
uniform float time;

vec3 fog(vec3 color, vec3 point) {
    vec3 way = point - eye;
    float distance = length(way);
    float thickness = (1.0 - exp(-max(distance - fogShape.x, 0.0) * fogShape.y)) * fogShape.z;
    float towardsSun = max(dot(way / distance, toSun), 0.0);
    towardsSun *= towardsSun;
    return mix(color, mix(fogAway.rgb, fogTowardsSun.rgb, towardsSun * towardsSun), thickness);
}

// The soft shoulder that every picture ends with.
vec3 grade(vec3 color) {
    return color * 1.03 - color * color * color * 0.055;
}
