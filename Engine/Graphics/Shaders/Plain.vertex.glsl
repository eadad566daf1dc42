#include "Place"
out vec4 vertexColor;
out vec2 texturePoint;

uniform vec4 _MainTex_Area;

void main() {
    vec3 worldPoint, worldNormal;
    place(position, normal, worldPoint, worldNormal);
    vertexColor = color;
    texturePoint = uv * _MainTex_Area.xy + _MainTex_Area.zw;
    gl_Position = toPicture * vec4(worldPoint, 1.0);
}
