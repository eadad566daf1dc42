// Pushes the back faces of a mesh outwards on the screen, so that a thin dark edge shows around it.
uniform vec2 outline; // width and height, which differ unless the picture is square

vec4 pushed(vec4 corner, vec3 point, vec3 normal, float strength) {
    vec4 outer = toPicture * vec4(point + normal * 0.01, 1.0);
    vec2 direction = (outer.xy / outer.w - corner.xy / corner.w) / outline;
    corner.xy += direction / max(length(direction), 1e-3) * outline * strength * corner.w;
    corner.z += 0.0006 * corner.w;
    return corner;
}
