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

#ifdef WAVING
// Cloth that hangs from its left edge, where u is 0, and waves the more the farther from it.
void wave(inout vec3 point, inout vec3 normal) {
    const float Strength = 0.11;
    float phase = time * 5.0 - uv.x * 7.0 + uv.y * 1.1;
    point.z += Strength * uv.x * sin(phase);
    point.y -= Strength * 0.55 * uv.x * uv.x * (1.0 + 0.3 * sin(phase * 0.7));
    normal = normalize(vec3(-Strength * (sin(phase) - 7.0 * uv.x * cos(phase)) / 0.55, 0.15, 1.0));
}
#endif

void main() {
    vec3 point = position, outward = normal;
#ifdef WAVING
    wave(point, outward);
#endif
    place(point, outward, worldPoint, worldNormal);
    vertexColor = color;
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
