layout(location = 0) in vec3 position;
layout(location = 2) in vec2 uv;
out vec2 texturePoint;

// The smoothed picture is the one texture whose rows run from below, as those of the screen do.
void main() {
    texturePoint = vec2(uv.x, 1.0 - uv.y);
    gl_Position = vec4(position, 1.0);
}
