#include "Place"

#ifdef DEPTH
void main() {
    vec3 worldPoint, worldNormal;
    place(position, normal, worldPoint, worldNormal);
    gl_Position = toPicture * vec4(worldPoint, 1.0);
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
out float way; // from the middle, 0, to the tips, 1
#endif

#ifdef WAVING
// Cloth that hangs from its left edge, where u is 0, and waves the more the farther from it. In weak wind it droops.
uniform float windStrength, windPace;

void wave(inout vec3 point, inout vec3 normal) {
    float strength = 0.03 + 0.09 * windStrength, droop = 1.0 - windStrength;
    float phase = time * 2.4 * windPace - uv.x * 7.0 + uv.y * 1.1;
    point.x *= 1.0 - 0.6 * droop;
    point.z += strength * uv.x * sin(phase);
    point.y -= uv.x * (0.5 * droop + strength * 0.55 * uv.x * (1.0 + 0.3 * sin(phase * 0.7)));
    normal = normalize(vec3(-strength * (sin(phase) - 7.0 * uv.x * cos(phase)) / 0.55, 0.15, 1.0));
}
#endif

void main() {
    vec3 point = position, outward = normal;
#ifdef WAVING
    wave(point, outward);
#endif
    place(point, outward, worldPoint, worldNormal);
    vertexColor = color;
#ifdef TIPPED
    way = abs(position.x) / _Height;
#endif
    texturePoint = uv * _MainTex_Area.xy + _MainTex_Area.zw;
    fog = fogAt(worldPoint - eye);
    shadowPlace = inShadowPicture(worldPoint, worldNormal * 1.9);
    gl_Position = toPicture * vec4(worldPoint, 1.0);
#ifdef OUTLINE
    // Bands of colour lie so close to the cloth that a full line would swallow them.
    gl_Position = pushed(gl_Position, worldPoint, worldNormal, abs(color.a - 0.96) < 0.01 ? 0.25 : 1.0);
#endif
}
#endif
