layout(location = 0) in vec3 position;
uniform mat4 toPicture;
out vec3 worldPoint;
out vec4 onPicture;

void main() {
    worldPoint = position;
    gl_Position = onPicture = toPicture * vec4(position, 1.0);
}
