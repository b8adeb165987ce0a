#pragma once

namespace engine::Shaders {

// `Programs` puts the sources for surfaces and the sky together, behind the #defines of their features.

inline constexpr const char* EyeBlock = R"(
struct Lamp { vec4 place; vec4 colour; };
layout(std140) uniform Eye {
    mat4 worldToClip;
    mat4 worldToShadow;
    vec3 eyePlace;
    float floorHeight;
    vec4 ambient;
    vec4 groundAmbient;
    vec4 fogColour;
    vec4 sunHaze;
    vec2 pixelToClip;
    float fogStart;
    float fogDensity;
    Lamp lamps[8];
    float vignette;
};
)";

inline constexpr const char* Vignette = R"(
float Vignette() {
    vec2 place = gl_FragCoord.xy * pixelToClip - 1.0;
    return 1.0 - vignette * dot(place, place);
}
)";

// The numbers of the inputs are those of `VertexPart`.
inline constexpr const char* SurfaceVertex = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 uv;
layout(location = 3) in vec4 colour;
layout(location = 4) in vec4 boneIndices;
layout(location = 5) in vec4 boneWeights;
layout(location = 6) in float shine;

uniform mat4 ownToWorld;
uniform vec4 pictureScaleAndOffset;
uniform vec4 tint;
uniform vec2 spread;

out vec3 worldPlace;
out vec4 normalAndShine;
out vec3 ownPlace;
out vec2 picturePlace;
out vec4 paint;

#ifdef LIGHT_AT_VERTICES
out vec3 lightOnColour;
out vec3 gloss;
out vec4 air;
void Illuminate();
#endif

#ifdef SKINNED
layout(std140) uniform Bones { mat4 bones[256]; };
uniform int boneCount;

mat4 Share(int slot) {
    int bone = int(boneIndices[slot]);
    return (bone < boneCount ? bones[bone] : ownToWorld) * boneWeights[slot];
}

mat4 ToWorld() {
    mat4 toWorld = Share(0);
    if (boneWeights[0] < 1.0) toWorld += Share(1) + Share(2) + Share(3);
    return toWorld;
}
#else
mat4 ToWorld() { return ownToWorld; }
#endif

void main() {
    mat4 toWorld = ToWorld();
    // A multiple of the inverse transpose that needs no division, so a flat object has it too.
    vec3 x = toWorld[0].xyz, y = toWorld[1].xyz, z = toWorld[2].xyz;
    mat3 normalToWorld = mat3(cross(y, z), cross(z, x), cross(x, y));

    normalAndShine = vec4(normalize(normalToWorld * normal) * (dot(x, normalToWorld[0]) < 0.0 ? -1.0 : 1.0), shine);
    worldPlace = (toWorld * vec4(position, 1)).xyz;
    ownPlace = position;
    picturePlace = uv * pictureScaleAndOffset.xy + pictureScaleAndOffset.zw;
    paint = colour * tint;
    gl_Position = worldToClip * vec4(worldPlace, 1);
#ifdef LIGHT_AT_VERTICES
    Illuminate();
#endif
#ifdef SPREAD
    float angle = radians(45.0) * float(gl_InstanceID);
    gl_Position.xy += vec2(cos(angle), sin(angle)) * spread * gl_Position.w;
#endif
})";

inline constexpr const char* SurfacePixel = R"(
in vec3 worldPlace;
in vec4 normalAndShine;
in vec3 ownPlace;
in vec2 picturePlace;
in vec4 paint;

uniform sampler2D picture;
uniform vec4 tint;
uniform vec4 glow;
uniform float dissolved;

#ifdef LIGHT_AT_VERTICES
in vec3 lightOnColour;
in vec3 gloss;
in vec4 air;
#else
vec3 lightOnColour;
vec3 gloss;
vec4 air;
void Illuminate();
#endif

out vec4 result;

// Lets bright light run out softly toward white.
vec3 ToneCurve(vec3 light) { return light * (2.51 * light + 0.03) / (light * (2.43 * light + 0.59) + 0.14); }

// From 0 to below 1, the same within each small cube of the mesh.
float Grain() { return fract(sin(dot(floor(ownPlace * 23.0 + 0.37), vec3(12.99, 78.23, 37.72))) * 4375.85); }

void main() {
#ifdef DISSOLVING
    if (Grain() < dissolved) discard;
#endif
#ifdef ONE_COLOUR
    result = tint;
#else
    result = texture(picture, picturePlace) * paint;
#endif
#ifdef DOT
    result.a *= 1.0 - smoothstep(0.15, 0.5, distance(picturePlace, vec2(0.5)));
#endif
#ifdef IN_AIR
#ifndef LIGHT_AT_VERTICES
    Illuminate();
#endif
#ifdef LIT
    // Light is added up in linear terms, for which a colour as it is written is squared.
    result.rgb = sqrt(ToneCurve(result.rgb * result.rgb * lightOnColour + gloss));
#endif
    result.rgb = ((result.rgb + glow.rgb) * air.a + air.rgb) * Vignette();
#endif
})";

// What light and air do to `worldPlace`, for whichever of the two shaders this follows. A colour as it is written is
// squared, multiplied by `lightOnColour`, and gains `gloss`. Then `air` has the fog's light, and the share of the
// surface that shows through it.
inline constexpr const char* Light = R"(
uniform sampler2DShadow shadowMap;
uniform vec4 rim;
uniform float fogShare;  // 0 for what is never in fog
uniform float fogLight;  // 0 for added light, which fades to nothing and not to the colour of the fog

float ToTheEighth(float x) { x *= x; x *= x; return x * x; }

float Sunshine(vec3 normal) {
#ifdef SHADOWED
    vec3 place = (worldToShadow * vec4(worldPlace + normal * 0.05, 1)).xyz;
    float beyondMap = smoothstep(0.85, 1.0, max(abs(place.x), abs(place.y)));
    return max(texture(shadowMap, place * 0.5 + vec3(0.5, 0.5, 0.4996)), beyondMap);
#else
    return 1.0;
#endif
}

// From the sky above and the ground below, and less of it where a wall or a leg meets the floor.
vec3 AmbientLight(vec3 normal) {
    float openness = smoothstep(0.0, 1.1, abs(worldPlace.y - floorHeight) + 2.0 * max(normal.y, 0.0));
    return mix(groundAmbient.rgb, ambient.rgb, normal.y * 0.5 + 0.5) * (0.5 + 0.5 * openness);
}

vec3 LampLight(Lamp lamp, vec3 normal) {
    bool isPoint = lamp.place.w > 0.0;
    vec3 way = lamp.place.xyz - (isPoint ? worldPlace : vec3(0));
    float square = dot(way, way) + 1e-8;
    float nearness = inversesqrt(square);
    float left = isPoint ? max(1.0 - square * nearness / lamp.place.w, 0.0) : 1.0;
    return lamp.colour.rgb * (max(dot(normal, way), 0.0) * nearness * left * left);
}

void LightUp(vec3 toEye) {
    vec3 normal = normalize(normalAndShine.xyz);
    float shine = normalAndShine.w;
    vec3 toSun = lamps[0].place.xyz;
    vec3 sun = lamps[0].colour.rgb * Sunshine(normal);

    vec3 light = AmbientLight(normal) + sun * max(dot(normal, toSun), 0.0);
    for (int index = 1; index < LIGHTS; ++index) light += LampLight(lamps[index], normal);

    float gleam = ToTheEighth(max(dot(normal, normalize(toSun + toEye)), 0.0));
    gleam *= gleam * gleam * gleam;
    float edge = 1.0 - max(dot(normal, toEye), 0.0);
    lightOnColour = mix(light + sun * (0.35 * gleam), vec3(2.6), shine);
    gloss = sun * (0.008 * gleam) + rim.rgb * (edge * edge * edge * max(dot(normal, toSun) + 0.6, 0.0));
    gloss *= 1.0 - shine;
}

vec3 FogToward(vec3 direction) {
    return mix(fogColour.rgb, sunHaze.rgb, sunHaze.a * ToTheEighth(max(dot(direction, lamps[0].place.xyz), 0.0)));
}

// The share of a surface that shows through the fog, which thins out above the viewer.
float Clearness(float far, float heightOverEye) {
    return exp(-fogDensity * max(far - fogStart, 0.0) / (1.0 + 0.04 * max(heightOverEye, 0.0)));
}

void Illuminate() {
    vec3 fromEye = worldPlace - eyePlace;
    float far = length(fromEye) + 1e-6;
#ifdef LIT
    LightUp(fromEye / -far);
#endif
    float clearness = Clearness(far * fogShare, fromEye.y);
    air = vec4(FogToward(fromEye / far) * fogLight * (1.0 - clearness), clearness);
}
)";

// The sky: one triangle over the whole screen, behind everything.

inline constexpr const char* SkyVertex = R"(
uniform mat4 clipToDirection;

out vec3 direction;

void main() {
    vec2 place = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 4.0 - 1.0;
    direction = (clipToDirection * vec4(place, 1, 0)).xyz;
    gl_Position = vec4(place, 1, 1);
})";

inline constexpr const char* SkyPixel = R"(
in vec3 direction;

uniform sampler2D picture;

out vec4 result;

void main() {
    float yaw = degrees(atan(direction.x, direction.z));
    float pitch = degrees(atan(direction.y, length(direction.xz)));
    vec2 place = vec2(yaw / 360.0 + 0.5, (pitch + 10.0) / 100.0);
    result = vec4(textureLod(picture, place, 0.0).rgb * Vignette(), 1);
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
    // What one looks at stays sharper than what rushes past.
    float smear = blur * min(2.0 * length(bent), 1.0);
    int samples = blur > 0.0 ? 24 : 1;
    vec3 colour = vec3(0);
    for (int index = 0; index < samples; ++index) {
        vec2 toCentre = bent * (1.0 - smear * float(index) / float(samples));
        colour += textureLod(picture, toCentre * 0.5 + 0.5, 0.0).rgb / float(samples);
    }
    result = vec4(mix(colour, vec3(dot(colour, vec3(0.299, 0.587, 0.114))), grey), 1);
})";

}  // namespace engine::Shaders
