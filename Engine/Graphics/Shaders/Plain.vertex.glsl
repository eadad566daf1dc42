#include "Place"
out vec4 vertexColor;
out vec2 texturePoint;

void main() {
    vec3 worldPoint, worldNormal;
    place(position, worldPoint, worldNormal);
    vertexColor = color;
    texturePoint = uv;
    gl_Position = toPicture * vec4(worldPoint, 1.0);
}
