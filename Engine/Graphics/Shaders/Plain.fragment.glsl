// A texture and a colour, without any light: effects, lines, pictures in the world.
in vec4 vertexColor;
in vec2 texturePoint;
out vec4 pixel;

uniform sampler2D _MainTex;
uniform vec4 _Color, _TintColor;
uniform float alpha;

void main() {
    vec4 tint = vertexColor * _Color * _TintColor;
    tint.a *= alpha;
    pixel = texture(_MainTex, texturePoint) * vec4(tint.rgb * tint.a, tint.a);
}
