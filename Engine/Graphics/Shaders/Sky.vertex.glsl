#include "Position"
out vec2 texturePoint;

void main() {
    vec3 worldPoint, worldNormal;
    transformVertex(position, normal, worldPoint, worldNormal);
    texturePoint = uv;
    vec4 corner = toPicture * vec4(worldPoint, 1.0);
    gl_Position = vec4(corner.xy, corner.w * 0.99999, corner.w);
}
