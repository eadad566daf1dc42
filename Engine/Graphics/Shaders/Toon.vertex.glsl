#include "Place"

#ifdef DEPTH
void main() {
    vec3 worldPoint, worldNormal;
    place(position, normal, worldPoint, worldNormal);
    gl_Position = inPicture(worldPoint);
}
#else
#include "Light"
#include "Fog"
#include "Shadow"
out vec3 worldPoint, worldNormal, shadowPlace;
out vec4 vertexColor, fog;
out vec2 texturePoint;

uniform vec4 _MainTex_Area;

#ifdef OUTLINE
#include "Outline"
#endif

#ifdef TIPPED
uniform float _Height;
out float way; // from 0 in the middle to 1 at the tips
#endif

void main() {
    place(position, normal, worldPoint, worldNormal);
    vertexColor = color;
#ifdef TIPPED
    way = abs(position.x) / _Height;
#endif
    texturePoint = uv * _MainTex_Area.xy + _MainTex_Area.zw;
    fog = fogAt(worldPoint - eye);
    shadowPlace = inShadowPicture(worldPoint, worldNormal * 1.9);
    gl_Position = inPicture(worldPoint);
#ifdef OUTLINE
    // Bands of colour lie so close to the cloth that a full outline would cover them.
    gl_Position = pushed(gl_Position, worldPoint, worldNormal, abs(color.a - 0.96) < 0.01 ? 0.25 : 1.0);
#endif
}
#endif
