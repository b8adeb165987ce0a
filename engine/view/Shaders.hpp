#pragma once

namespace engine::Shaders {

// One pair paints every surface. The numbers of the inputs are those of `VertexPart`.

inline constexpr const char* SurfaceVertex = R"(#version 330 core
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 uv;
layout(location = 3) in vec4 colour;
layout(location = 4) in vec4 boneIndices;
layout(location = 5) in vec4 boneWeights;

layout(std140) uniform Bones { mat4 bones[256]; };
uniform int boneCount;
uniform mat4 ownToWorld;
uniform mat4 worldToClip;

out vec3 worldPlace;
out vec3 worldNormal;
out vec3 ownPlace;
out vec2 surfacePlace;
out vec4 vertexColour;

mat4 Share(int slot) {
    int bone = int(boneIndices[slot]);
    return (bone < boneCount ? bones[bone] : ownToWorld) * boneWeights[slot];
}

void main() {
    mat4 toWorld = boneCount > 0 ? Share(0) + Share(1) + Share(2) + Share(3) : ownToWorld;
    // A multiple of the inverse transpose that needs no division, so a flat object has it too.
    vec3 x = toWorld[0].xyz, y = toWorld[1].xyz, z = toWorld[2].xyz;
    mat3 normalToWorld = mat3(cross(y, z), cross(z, x), cross(x, y));

    worldNormal = normalize(normalToWorld * normal) * (dot(x, normalToWorld[0]) < 0.0 ? -1.0 : 1.0);
    worldPlace = (toWorld * vec4(position, 1)).xyz;
    ownPlace = position;
    surfacePlace = uv;
    vertexColour = colour;
    gl_Position = worldToClip * vec4(worldPlace, 1);
})";

inline constexpr const char* SurfacePixel = R"(#version 330 core
in vec3 worldPlace;
in vec3 worldNormal;
in vec3 ownPlace;
in vec2 surfacePlace;
in vec4 vertexColour;

uniform sampler2D picture;
uniform vec4 pictureScaleAndOffset;
uniform vec4 tint;
uniform vec4 glow;
uniform float dissolved;
uniform bool isLit;
uniform bool isDot;

uniform vec3 eyePlace;
uniform vec4 ambient;
uniform vec4 fogColour;
uniform float fogDensity;
uniform int lightCount;
uniform vec4 lightPlaces[8];
uniform vec4 lightColours[8];

out vec4 result;

vec3 Light() {
    vec3 normal = normalize(worldNormal);
    // A little more from above than from below, so that shapes can be told apart in the shade.
    vec3 sum = ambient.rgb * (1.0 + 0.2 * normal.y);
    for (int index = 0; index < lightCount; ++index) {
        float range = lightPlaces[index].w;
        vec3 way = range > 0.0 ? lightPlaces[index].xyz - worldPlace : lightPlaces[index].xyz;
        float left = range > 0.0 ? max(1.0 - length(way) / range, 0.0) : 1.0;
        sum += lightColours[index].rgb * max(dot(normal, normalize(way)), 0.0) * left * left;
    }
    return sum;
}

// From 0 to below 1, the same within each small cube of the mesh.
float Grain() { return fract(sin(dot(floor(ownPlace * 23.0 + 0.37), vec3(12.99, 78.23, 37.72))) * 4375.85); }

void main() {
    result = texture(picture, surfacePlace * pictureScaleAndOffset.xy + pictureScaleAndOffset.zw) * vertexColour * tint;
    if (dissolved > 0.0 && Grain() < dissolved) discard;
    if (isDot) result.a *= 1.0 - smoothstep(0.15, 0.5, distance(surfacePlace, vec2(0.5)));
    if (isLit) result.rgb *= Light();
    result.rgb += glow.rgb;
    if (fogDensity > 0.0) result.rgb = mix(fogColour.rgb, result.rgb, exp(-fogDensity * distance(worldPlace, eyePlace)));
})";

// A camera's filters: one triangle over the whole screen.

inline constexpr const char* FilterVertex = R"(#version 330 core
out vec2 place;

void main() {
    place = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 4.0 - 1.0;
    gl_Position = vec4(place, 0, 1);
})";

inline constexpr const char* FilterPixel = R"(#version 330 core
in vec2 place;

uniform sampler2D picture;
uniform float grey;
uniform vec2 fishEye;
uniform float blur;

out vec4 result;

void main() {
    vec2 bent = place - (1.0 - place.yx * place.yx) * fishEye * place;
    int samples = blur > 0.0 ? 10 : 1;
    vec3 colour = vec3(0);
    for (int index = 0; index < samples; ++index) {
        vec2 toCentre = bent * (1.0 - blur * float(index) / float(samples));
        colour += textureLod(picture, toCentre * 0.5 + 0.5, 0.0).rgb / float(samples);
    }
    result = vec4(mix(colour, vec3(dot(colour, vec3(0.299, 0.587, 0.114))), grey), 1);
})";

}  // namespace engine::Shaders
