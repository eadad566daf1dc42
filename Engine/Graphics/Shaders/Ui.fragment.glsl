// A mask is a picture laid over the screen: it lets through what lies on it (mode 1) or what doesn't (mode -1).
in vec2 texturePoint;
in vec2 maskPoint;
in vec4 tint;
out vec4 pixel;

uniform sampler2D picture;
uniform sampler2D mask;
uniform vec4 maskArea;
uniform float maskMode;

void main() {
    pixel = texture(picture, texturePoint) * tint;
    if (maskMode == 0.0) return;
    vec2 inside = step(vec2(0.0), maskPoint) * step(maskPoint, vec2(1.0));
    float through = inside.x * inside.y * texture(mask, mix(maskArea.xy, maskArea.zw, maskPoint)).a;
    pixel *= maskMode > 0.0 ? through : 1.0 - through;
}
