layout(location = 0) in vec3 position;
layout(location = 2) in vec2 uv;
out vec2 texturePoint;

void main() {
    texturePoint = uv;
    gl_Position = vec4(position, 1.0);
}
