in vec2 texturePoint;
out vec4 pixel;

uniform sampler2D _MainTex;

void main() {
    pixel = vec4(texture(_MainTex, texturePoint).rgb, 1.0);
}
