in vec2 texturePoint;
out vec4 pixel;

uniform sampler2D picture;

void main() {
    pixel = texture(picture, texturePoint);
}
