in vec2 texturePoint;
out vec4 pixel;

uniform sampler2D picture;
uniform sampler2D before;
uniform float share;

void main() {
    pixel = mix(texture(picture, texturePoint), texture(before, texturePoint), share);
}
