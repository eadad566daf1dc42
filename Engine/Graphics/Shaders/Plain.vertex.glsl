#include "Position"
out vec4 vertexColor;
out vec2 texturePoint;

uniform vec4 _MainTex_Area;
#ifdef RAISED
uniform vec3 eye;
#endif

void main() {
    vec3 worldPoint, worldNormal;
    transformVertex(position, normal, worldPoint, worldNormal);
#ifdef RAISED
    worldPoint = mix(worldPoint, eye, 0.03); // keeps objects on the ground in front of it where its mesh is coarse
#endif
    vertexColor = color;
    texturePoint = uv * _MainTex_Area.xy + _MainTex_Area.zw;
    gl_Position = project(worldPoint);
}
