#include "Position"

#ifdef DEPTH
void main() {
    vec3 worldPoint, worldNormal;
    transformVertex(position, normal, worldPoint, worldNormal);
    gl_Position = project(worldPoint);
}
#else
#include "Light"
#include "Fog"
#include "Shadow"
out vec3 worldPoint, worldNormal, shadowPoint;
out vec4 vertexColor, fog;
out vec2 texturePoint;

uniform vec4 _MainTex_Area;

#ifdef OUTLINE
#include "Outline"
#endif

#ifdef TIPPED
uniform float _Height;
out float tipFraction; // from 0 in the middle to 1 at the tips
#endif

void main() {
    transformVertex(position, normal, worldPoint, worldNormal);
    vertexColor = color;
#ifdef TIPPED
    tipFraction = abs(position.x) / _Height;
#endif
    texturePoint = uv * _MainTex_Area.xy + _MainTex_Area.zw;
    fog = fogAt(worldPoint - eye);
    shadowPoint = toShadowPoint(worldPoint, worldNormal * 1.9);
    gl_Position = project(worldPoint);
#ifdef OUTLINE
    // Bands of colour lie so close to the cloth that a full outline would cover them.
    gl_Position = pushed(gl_Position, worldPoint, worldNormal, abs(color.a - 0.96) < 0.01 ? 0.25 : 1.0);
#endif
}
#endif
