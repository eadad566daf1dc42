// The maps that cover a hole, and the noise that everything outdoors shares.
uniform sampler2D lieMap, colorMap, noise;
uniform vec4 mapArea; // corner x and z, 1 / size

vec2 onMap(vec2 place) {
    return (place - mapArea.xy) * mapArea.zw;
}
