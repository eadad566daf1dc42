// A texture and a colour without lighting: effects, lines, pictures in the world.
in vec4 vertexColor;
in vec2 texturePoint;
out vec4 pixel;

uniform sampler2D _MainTex;
uniform vec4 _Color, _TintColor;
uniform float alpha;

#ifdef SHINING
// One picture of a sprite sheet, with a golden gleam running over it from corner to corner.
uniform vec4 _UVRect;
uniform float time;

float gleamAt(vec2 fraction) {
    float gleamPosition = fract(time) * 3.0 - 0.7;
    return 1.0 - smoothstep(0.0, 0.3, abs(fraction.x + fraction.y * 0.6 - gleamPosition));
}
#endif

void main() {
    vec4 tint = vertexColor * _Color * _TintColor;
    tint.a *= alpha;
#ifdef SHINING
    vec2 halfPixel = 0.5 / vec2(textureSize(_MainTex, 0));
    pixel = texture(_MainTex, clamp(texturePoint, _UVRect.xy + halfPixel, _UVRect.zw - halfPixel));
    pixel.rgb = mix(pixel.rgb, pixel.a * vec3(1.0, 0.80, 0.33), gleamAt((texturePoint - _UVRect.xy) / (_UVRect.zw - _UVRect.xy)));
    pixel *= vec4(tint.rgb * tint.a, tint.a);
#else
    pixel = texture(_MainTex, texturePoint) * vec4(tint.rgb * tint.a, tint.a);
#endif
}
