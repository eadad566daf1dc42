// Scales a picture to the screen. DISSOLVE blends in an older one; CIRCLE closes a circle over that and opens it on the new one.
in vec2 texturePoint;
out vec4 pixel;

uniform sampler2D picture;
uniform sampler2D before;
uniform float share;
uniform vec2 pixelSize;

void main() {
    pixel = texture(picture, texturePoint);
#if defined(CIRCLE)
    vec2 fromMiddle = (texturePoint - 0.5) * vec2(pixelSize.y / pixelSize.x, 1.0);
    float radius = abs(share * 2.0 - 1.0) * length(vec2(pixelSize.y / pixelSize.x, 1.0)) * 0.5;
    vec4 seen = share > 0.5 ? texture(before, texturePoint) : pixel;
    pixel = mix(vec4(0.0, 0.0, 0.0, 1.0), seen, smoothstep(0.0, pixelSize.y * 2.0, radius - length(fromMiddle)));
#elif defined(DISSOLVE)
    pixel = mix(pixel, texture(before, texturePoint), share);
#endif
}
