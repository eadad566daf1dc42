layout(location = 0) in vec2 position;
layout(location = 2) in vec2 uv;
layout(location = 3) in vec4 color;
out vec2 texturePoint;
out vec4 tint;

uniform vec2 screenSize;

#ifdef MASKED
out vec2 maskPoint;

uniform vec3 maskX, maskY;
#endif

void main() {
    texturePoint = uv;
    tint = color;
#ifdef MASKED
    maskPoint = vec2(dot(maskX, vec3(position, 1.0)), dot(maskY, vec3(position, 1.0)));
#endif
    gl_Position = vec4(position.x / screenSize.x * 2.0 - 1.0, 1.0 - position.y / screenSize.y * 2.0, 0.0, 1.0);
}
