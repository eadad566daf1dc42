layout(location = 0) in vec3 position;
uniform mat4 toPicture;
out vec3 worldPoint;
out vec4 clipPoint;

void main() {
    worldPoint = position;
    gl_Position = clipPoint = toPicture * vec4(position, 1.0);
}
