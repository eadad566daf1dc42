layout(location = 0) in vec3 position;

void main() {
#ifdef EVEN
    gl_Position = vec4(position.xy, -1.0, 1.0);
#else
    gl_Position = vec4(position, 1.0);
#endif
}
