layout(location = 0) in vec2 position;
layout(location = 2) in vec2 uv;
layout(location = 3) in vec4 color;
out vec2 texturePoint;
out vec2 maskPoint;
out vec4 tint;

uniform vec2 screenSize;
uniform vec3 maskX;
uniform vec3 maskY;

void main() {
    texturePoint = uv;
    maskPoint = vec2(dot(maskX, vec3(position, 1.0)), dot(maskY, vec3(position, 1.0)));
    tint = color;
    gl_Position = vec4(position.x / screenSize.x * 2.0 - 1.0, 1.0 - position.y / screenSize.y * 2.0, 0.0, 1.0);
}
