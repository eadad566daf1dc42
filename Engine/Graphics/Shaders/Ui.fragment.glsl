// A mask is a picture laid over the screen that shows only what lies inside it, or only what lies outside.
in vec2 texturePoint;
in vec4 tint;
out vec4 pixel;

uniform sampler2D picture;

#ifdef MASKED
in vec2 maskPoint;

uniform sampler2D mask;
uniform vec4 maskArea;
uniform float maskOutside;

float maskAlpha() {
    vec2 inside = step(vec2(0.0), maskPoint) * step(maskPoint, vec2(1.0));
    return abs(maskOutside - inside.x * inside.y * texture(mask, mix(maskArea.xy, maskArea.zw, maskPoint)).a);
}
#endif

void main() {
    // min() avoids some drivers' shortcut for plain products, which swaps red and blue.
    pixel = min(texture(picture, texturePoint) * tint, 1.0);
#ifdef MASKED
    pixel *= maskAlpha();
#endif
}
