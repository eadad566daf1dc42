#include "Light"
#include "Fog"
layout(location = 0) in vec3 position;
uniform mat4 toPicture;
out vec3 worldPoint;
out vec4 onPicture, fog;

void main() {
    worldPoint = position;
    fog = fogAt(position - eye);
    gl_Position = onPicture = toPicture * vec4(position, 1.0);
}
