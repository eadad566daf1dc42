// Scales a picture to the screen. DISSOLVE blends in an older one; CIRCLE closes a circle over that and opens it on the new one.
in vec2 texturePoint;
out vec4 pixel;

uniform sampler2D picture;
uniform sampler2D olderPicture;
uniform float olderShare;
uniform vec2 pixelSize;

void main() {
    pixel = texture(picture, texturePoint);
#if defined(CIRCLE)
    vec2 fromCenter = (texturePoint - 0.5) * vec2(pixelSize.y / pixelSize.x, 1.0);
    float radius = abs(olderShare * 2.0 - 1.0) * length(vec2(pixelSize.y / pixelSize.x, 1.0)) * 0.5;
    vec4 visible = olderShare > 0.5 ? texture(olderPicture, texturePoint) : pixel;
    pixel = mix(vec4(0.0, 0.0, 0.0, 1.0), visible, smoothstep(0.0, pixelSize.y * 2.0, radius - length(fromCenter)));
#elif defined(DISSOLVE)
    pixel = mix(pixel, texture(olderPicture, texturePoint), olderShare);
#endif
}
