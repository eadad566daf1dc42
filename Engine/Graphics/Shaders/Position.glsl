// The position and normal of a vertex in the world.
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 uv;
layout(location = 3) in vec4 color;

uniform mat4 toPicture;
uniform mat4 toWorld;
uniform float depthOffset;

// Moves some objects slightly in front of what would just cover them.
vec4 project(vec3 worldPoint) {
    vec4 corner = toPicture * vec4(worldPoint, 1.0);
    corner.z -= depthOffset * corner.w;
    return corner;
}

#ifdef SKINNED
layout(location = 4) in vec4 boneNumbers;
layout(location = 5) in vec4 boneWeights;
uniform vec4 bones[240];

vec4 boneRow(int row) {
    ivec4 first = ivec4(boneNumbers) * 3 + row;
    return bones[first.x] * boneWeights.x + bones[first.y] * boneWeights.y + bones[first.z] * boneWeights.z
        + bones[first.w] * boneWeights.w;
}

void transformVertex(vec3 point, vec3 outward, out vec3 worldPoint, out vec3 worldNormal) {
    vec4 x = boneRow(0), y = boneRow(1), z = boneRow(2);
    vec4 p = vec4(point, 1.0);
    worldPoint = vec3(dot(x, p), dot(y, p), dot(z, p));
    worldNormal = vec3(dot(x.xyz, outward), dot(y.xyz, outward), dot(z.xyz, outward));
}
#else
void transformVertex(vec3 point, vec3 outward, out vec3 worldPoint, out vec3 worldNormal) {
    worldPoint = (toWorld * vec4(point, 1.0)).xyz;
    worldNormal = mat3(toWorld) * outward;
}
#endif
