// Brings a picture to the size of the screen. DISSOLVE lets an older one shine through.
in vec2 texturePoint;
out vec4 pixel;

uniform sampler2D picture;
uniform sampler2D before;
uniform float share;

void main() {
    pixel = texture(picture, texturePoint);
#ifdef DISSOLVE
    pixel = mix(pixel, texture(before, texturePoint), share);
#endif
}
