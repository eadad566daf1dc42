// Pushes the back faces of a mesh outwards on the screen, so that a thin dark edge shows around it.
uniform vec2 outline; // width and height, which differ unless the picture is square

vec4 pushed(vec4 corner, vec3 point, vec3 normal, float share) {
    vec4 beside = toPicture * vec4(point + normal * 0.01, 1.0);
    vec2 way = (beside.xy / beside.w - corner.xy / corner.w) / outline;
    corner.xy += way / max(length(way), 1e-3) * outline * share * corner.w;
    corner.z += 0.0006 * corner.w;
    return corner;
}
