in vec2 texturePoint;
out vec4 pixel;

uniform sampler2D _MainTex;
uniform vec4 air;

void main() {
    pixel = vec4(texture(_MainTex, texturePoint).rgb * air.rgb, 1.0);
}
