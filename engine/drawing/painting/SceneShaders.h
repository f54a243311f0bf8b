/*
 * Holds GLSL texts that are combined in pairs: a vertex text passes its outputs by name to a
 * fragment text, so a renamed variable has to change in both. SurfaceText places instanced shapes,
 * and LightText, UnlitText and HeightText read what it hands on. ScenePainter pairs
 * WholePictureText with SkyText and LineText with OwnColourText. Preprocessor names such as
 * SIMPLE, SIMPLE_SHADOWS, TEXTURE, LAMPS and CRUMPLES select variants; SHADOWS without
 * SIMPLE_SHADOWS also needs TAPS. Colours leave the lit, unlit and line shaders multiplied by
 * their alpha.
 */
#pragma once

// The shaders of the world. Colours are linear until the last step, which converts them to sRGB.
namespace Engine {

// Scales a unit shape while its rounded edges keep their width: the anchor is scaled by the half
// size less the edge, then moved by the edge along the normal. Half size 2 and edge 0.5 give 1 *
// 1.5 + 0.5 = 2, so the outer size is unchanged. The rows hold rotation and centre but no scale,
// so they also turn normals correctly; ownNormals makes up for uneven half sizes, with a lower
// limit against division by zero on flat shapes. lowest is the centre's height less the box's
// vertical reach: centre 5 and an upright half height of 2 give 3.
inline constexpr char SurfaceText[] = R"(
layout(location = 0) in vec3 anchor;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 uv;
layout(location = 3) in vec4 rowX;
layout(location = 4) in vec4 rowY;
layout(location = 5) in vec4 rowZ;
layout(location = 6) in vec4 halfSizeAndEdge;
layout(location = 7) in vec4 uvArea;
layout(location = 8) in vec4 colour;
layout(location = 9) in vec4 paint;

uniform mat4 view;
uniform bool ownNormals;

out vec3 worldPlace;
out vec3 worldNormal;
out vec3 ownPlace;
out vec2 pictureUv;
out vec4 ownColour;
out vec4 ownPaint;
out float lowest;  // point of the whole object
#ifdef SIMPLE_SHADOWS
uniform mat4 toSunMap;
out vec3 sunMapPlace;
#endif

void main() {
    vec3 halfSize = halfSizeAndEdge.xyz;
    float edge = halfSizeAndEdge.w;
    vec3 facing = ownNormals ? normalize(normal / max(halfSize, vec3(1e-5))) : normal;
    ownPlace = anchor * (halfSize - edge) + facing * edge;
    vec4 place = vec4(ownPlace, 1.0);
    worldPlace = vec3(dot(rowX, place), dot(rowY, place), dot(rowZ, place));
    worldNormal = vec3(dot(rowX.xyz, facing), dot(rowY.xyz, facing), dot(rowZ.xyz, facing));
    pictureUv = uvArea.xy + uv * uvArea.zw;
    ownColour = colour;
    ownPaint = paint;
    lowest = rowY.w - dot(abs(rowY.xyz), halfSize);
    gl_Position = view * vec4(worldPlace, 1.0);
#ifdef SIMPLE_SHADOWS
    // Offset along the normal and towards the sun, so that surfaces do not shadow themselves.
    sunMapPlace = (toSunMap * vec4(worldPlace + worldNormal * 0.04, 1.0)).xyz - vec3(0.0, 0.0, 0.0004);
#endif
}
)";

// Sums sun, sky and lamps, then adds gloss and haze. SunShare averages several shadow samples and
// returns 1 outside the map, so places beyond it are lit. SkyShare reads coarser levels of the
// height map at growing distances and darkens by how far neighbours rise above the place. A lamp
// fades as the square of 1 - d²/r²: at half its range 0.75² = 0.5625, at full range 0. Repeated
// multiplication raises the gloss to the 48th power. In ToScreen the highlight curve starts at
// 0.72, where 1 - 0.0784 / 0.28 is also 0.72, so no step shows.
inline constexpr char LightText[] = R"(
in vec3 worldPlace;
in vec3 worldNormal;
in vec3 ownPlace;
in vec2 pictureUv;
in vec4 ownColour;
in vec4 ownPaint;
out vec4 seen;

uniform sampler2D picture;
uniform vec3 eye;
uniform vec3 backwards;  // viewing direction of an orthographic camera; otherwise zero

uniform vec3 toSun;
uniform vec3 sunColour;
uniform vec3 skyColour;
uniform vec3 groundColour;
uniform vec3 hazeColour;
uniform vec2 haze;
uniform vec4 lamps[8];  // position and range
uniform vec4 lampColours[8];
uniform int lampCount;

uniform highp sampler2DShadow sunMap;
#ifdef SIMPLE_SHADOWS
in vec3 sunMapPlace;
#else
uniform mat4 toSunMap;
uniform mat4 normalsToSunMap;
#endif
uniform vec2 softness;  // width of a shadow's edge, in fractions of the map

uniform sampler2D grain;
uniform sampler2D heightMap;
uniform vec4 heightArea;  // lower left corner, and the inverse of the size
uniform vec3 heightRange;  // lowest point, height range, and metres per pixel

vec3 ToLinear(vec3 colour) { return colour * (colour * (colour * 0.305306 + 0.682171) + 0.012523); }

vec3 ToScreen(vec3 light) {
    // Compresses highlights softly, like film.
    light = mix(light, 1.0 - 0.0784 / (light - 0.44), step(0.72, light));
    vec3 root = sqrt(light), fourth = sqrt(root), eighth = sqrt(fourth);
    return root * 0.662003 + fourth * 0.684122 - eighth * 0.323584 - light * 0.022541;
}

#ifdef SIMPLE_SHADOWS
float SunShare(vec3 normal) {
    if (any(lessThan(sunMapPlace, vec3(0.0))) || any(greaterThan(sunMapPlace, vec3(1.0))))
        return 1.0;
    float sum = 0.0;
    for (int corner = 0; corner < 4; ++corner) {
        vec2 step = vec2(float(corner & 1), float(corner >> 1)) - 0.5;
        sum += texture(sunMap, sunMapPlace + vec3(step * softness, 0.0));
    }
    return sum * 0.25;
}
#elif defined(SHADOWS)
float SunShare(vec3 normal) {
    vec3 place = (toSunMap * vec4(worldPlace, 1.0)).xyz;
    if (any(lessThan(place, vec3(0.0))) || any(greaterThan(place, vec3(1.0))))
        return 1.0;
    // The depth of the surface at neighbouring places, so that it does not shadow itself.
    vec3 facing = (normalsToSunMap * vec4(normal, 0.0)).xyz;
    vec2 rise = clamp(-facing.xy / min(facing.z, -0.001), vec2(-4.0), vec2(4.0));
    float sum = 0.0;
    for (int y = 0; y < TAPS; ++y) {
        for (int x = 0; x < TAPS; ++x) {
            vec2 step = ((vec2(float(x), float(y)) + 0.5) / float(TAPS) * 2.0 - 1.0) * softness;
            sum += texture(sunMap, vec3(place.xy + step, place.z + dot(step, rise)));
        }
    }
    return sum / float(TAPS * TAPS);
}
#else
float SunShare(vec3 normal) { return 1.0; }
#endif

// Places surrounded by taller things see less of the sky.
float SkyShare(vec3 normal) {
    float shade = 0.0;
#ifdef SIMPLE
    for (int level = 2; level <= 3; ++level) {
#else
    for (int level = 1; level <= 4; ++level) {
#endif
        float reach = heightRange.z * exp2(float(level)) * 1.2;
        vec2 uv = (worldPlace.xz + normal.xz * reach - heightArea.xy) * heightArea.zw;
        float height = heightRange.x + heightRange.y * textureLod(heightMap, uv, float(level)).r;
        shade += clamp((height - worldPlace.y - 0.05) / reach, 0.0, 1.0);
    }
#ifdef SIMPLE
    return 1.0 - 0.4 * shade;
#else
    return 1.0 - 0.2 * shade;
#endif
}

#ifdef CRUMPLES
float Noise(vec3 place) {
    vec3 cell = floor(place);
    vec3 share = fract(place);
    share = share * share * (3.0 - 2.0 * share);
    vec4 corners = vec4(0.0, 57.0, 113.0, 170.0) + dot(cell, vec3(1.0, 57.0, 113.0));
    vec4 low = fract(sin(corners) * 43758.5453);
    vec4 high = fract(sin(corners + 1.0) * 43758.5453);
    vec4 across = mix(low, high, share.x);
    return mix(mix(across.x, across.y, share.y), mix(across.z, across.w, share.y), share.z);
}
#endif

void main() {
    vec3 normal = normalize(worldNormal);
    if (!gl_FrontFacing)
        normal = -normal;
    vec3 own = ToLinear(ownColour.rgb);
#ifdef TEXTURE
    own *= ToLinear(texture(picture, pictureUv, -0.5).rgb);
#endif
    // Adds a slight variation of brightness, as on real surfaces.
    vec2 across = worldPlace.xz + worldPlace.y * vec2(0.6, 0.8);
#ifdef SIMPLE
    own *= 0.85 + 0.3 * texture(grain, across * 0.06).r;
#else
    own *= 0.82 + 0.2 * texture(grain, across * 0.043).r + 0.16 * texture(grain, across * 0.37).r;
#endif
#ifdef CRUMPLES
    // A car pressed into a block: panels from all parts of it, bent and squeezed together.
    vec3 bent = ownPlace * vec3(3.1, 4.3, 3.1) + 7.5 + ownPaint.rgb * 3.0;
    bent += vec3(Noise(ownPlace * 4.0), Noise(ownPlace * 4.0 + 31.0), Noise(ownPlace * 4.0 + 67.0)) * 1.3;
    vec3 panel = floor(bent);
    vec3 chance = fract(sin(vec3(dot(panel, vec3(12.1, 78.2, 37.7)), dot(panel, vec3(39.3, 11.1, 83.2)),
                                 dot(panel, vec3(73.2, 52.2, 9.2)))) * 43758.5453);
    vec3 toSeam = abs(fract(bent) - 0.5) + step(0.7, abs(normal)) * -1.0;
    float seam = smoothstep(0.4, 0.5, max(toSeam.x, max(toSeam.y, toSeam.z)));
    vec3 paint = ToLinear(ownPaint.rgb) * (0.75 + 0.5 * chance.y);
    own = chance.x < 0.72 ? paint : own * (chance.x < 0.9 ? 0.7 : 0.12);
    own *= 1.0 - 0.65 * seam;
    normal = normalize(normal + (chance - 0.5) * 0.8);
#endif

    vec3 toEye = backwards == vec3(0.0) ? normalize(eye - worldPlace) : backwards;
    float facing = dot(normal, toSun);
    float sky = SkyShare(normal);
    float sun = max(facing, 0.0) * SunShare(normal) * (0.6 + 0.4 * sky);
    vec3 light = sunColour * sun + mix(groundColour, skyColour, normal.y * 0.5 + 0.5) * sky;
#ifdef LAMPS
    for (int lamp = 0; lamp < lampCount; ++lamp) {
        vec3 way = lamps[lamp].xyz - worldPlace;
        float near = max(1.0 - dot(way, way) / (lamps[lamp].w * lamps[lamp].w), 0.0);
        light += lampColours[lamp].rgb * (near * near * max(dot(normal, normalize(way)), 0.0));
    }
#endif

    float glance = 1.0 - max(dot(normal, toEye), 0.0);
    float gloss = max(dot(normal, normalize(toSun + toEye)), 0.0);
    gloss *= gloss;
    gloss *= gloss;
    gloss *= gloss;
    gloss *= gloss;
    gloss *= gloss * gloss * 0.14 * sun;
    vec3 colour = own * light + sunColour * gloss + skyColour * (glance * glance * glance * 0.1 * sky);
    float distance = length(eye - worldPlace);
    colour = mix(colour, hazeColour, smoothstep(haze.x, haze.y, distance));
    seen = vec4(ToScreen(colour), 1.0) * ownColour.a;
}
)";

// Shows the picture without light or colour conversion. The tint is multiplied by its alpha here,
// while the picture's colour is used as if its own alpha were already in it: a white tint with
// alpha 0.5 halves all four channels. The bias of -0.5 favours a sharper mipmap level.
inline constexpr char UnlitText[] = R"(
in vec2 pictureUv;
in vec4 ownColour;
out vec4 seen;
uniform sampler2D picture;
void main() { seen = texture(picture, pictureUv, -0.5) * vec4(ownColour.rgb * ownColour.a, ownColour.a); }
)";

// Has no colour output, yet the depth of each fragment still reaches the depth buffer when depth
// writing is on. That is enough for a pass in which only depth matters.
inline constexpr char NothingText[] = R"(
void main() {}
)";

// Stores height as a fraction of heightRange, whose x is the lowest height and y the extent;
// SkyShare in LightText reverses this, so both need the same two numbers. An object whose lowest
// point is more than 1 metre above the lowest height is sunk by twice the excess, which weakens
// its shade. With range (0, 20), lowest at 2 and a place at 6, the gap is 1 and the result (6 - 2)
// / 20 = 0.2 instead of 0.3.
inline constexpr char HeightText[] = R"(
in vec3 worldPlace;
in float lowest;
out vec4 height;
uniform vec2 heightRange;
void main() {
    // Light also gets below things that hang in the air.
    float gap = max(lowest - heightRange.x - 1.0, 0.0);
    height = vec4((worldPlace.y - 2.0 * gap - heightRange.x) / heightRange.y);
}
)";

// One triangle that covers the whole picture.
inline constexpr char WholePictureText[] = R"(
out vec2 place;
void main() {
    place = vec2(float(gl_VertexID & 1), float(gl_VertexID >> 1)) * 4.0 - 1.0;
    gl_Position = vec4(place, 1.0, 1.0);
}
)";

// Builds a viewing direction from the position in the picture, with 1 as the forward part, and
// turns it into the world; the final 0 keeps any translation out. The colour depends only on the
// direction's height: the horizon colour at or below 0, an even mix at 0.275, and the upper colour
// from 0.55, about 33 degrees up.
inline constexpr char SkyText[] = R"(
in vec2 place;
out vec4 seen;
uniform mat4 toWorld;  // rotation only
uniform vec2 slope;  // of the view at the picture's edges
uniform vec3 above;
uniform vec3 horizon;
void main() {
    vec3 way = normalize((toWorld * vec4(place * slope, 1.0, 0.0)).xyz);
    seen = vec4(mix(horizon, above, smoothstep(0.0, 0.55, way.y)), 1.0);
}
)";

// Takes end points that are already in world space, so the view matrix is the only transform.
// Locations 0 and 1 have to match the attributes that PaintLines sets up.
inline constexpr char LineText[] = R"(
layout(location = 0) in vec3 point;
layout(location = 1) in vec4 colour;
uniform mat4 view;
out vec4 ownColour;
void main() {
    ownColour = colour;
    gl_Position = view * vec4(point, 1.0);
}
)";

// Multiplies the colour by its alpha, as the other shaders do: (1, 0.5, 0) with alpha 0.5 becomes
// (0.5, 0.25, 0).
inline constexpr char OwnColourText[] = R"(
in vec4 ownColour;
out vec4 seen;
void main() { seen = vec4(ownColour.rgb * ownColour.a, ownColour.a); }
)";

}  // namespace Engine
