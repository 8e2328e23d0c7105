// Models. Defines: SKIN (skeletal animation), COPIES (instancing), SWAY (wind, foliage lighting), WATER, SHADOW (draws into
// the shadow map), OUTLINE (dark inverted hull), TAPS (samples of the shadow map).
#ifdef VERTEX
layout(location = 0) in vec3 inPosition;
layout(location = 1) in vec4 inNormal;
layout(location = 2) in vec4 inColor;
layout(location = 3) in vec2 inPlace; // x: slot of the palette, y: how far the wind moves the vertex
#ifdef SKIN
layout(location = 4) in uvec4 inJoints;
layout(location = 5) in vec4 inWeights;
layout(std140) uniform Joints { vec4 joints[384]; };
#endif
#ifdef COPIES
layout(location = 6) in vec4 copyX;
layout(location = 7) in vec4 copyY;
layout(location = 8) in vec4 copyZ;
layout(location = 9) in vec4 copyColor;
#else
uniform vec4 place[3];
#endif
uniform vec4 look;     // x: row of the palette, y: width of the outline in pixels
uniform mat4 toLight;  // for SHADOW
uniform sampler2D palettes;

#ifdef SWAY
out vec3 blade;        // colour of foliage, lit per vertex: leaves are only a few pixels wide
uniform vec4 tint;
uniform vec4 edgeGlow;
uniform sampler2DShadow shadows;
#elif !defined(SHADOW)
out vec3 position;
out vec3 normal;
out vec4 albedo;       // w: ambient occlusion; for foliage, the darkness of its shaded side
out vec4 air;
#endif

void main() {
    vec4 p = vec4(inPosition, 1.0);
#ifdef SKIN
    ivec4 j = ivec4(inJoints) * 3;
    vec4 x = joints[j.x] * inWeights.x + joints[j.y] * inWeights.y + joints[j.z] * inWeights.z + joints[j.w] * inWeights.w;
    vec4 y = joints[j.x + 1] * inWeights.x + joints[j.y + 1] * inWeights.y + joints[j.z + 1] * inWeights.z + joints[j.w + 1] * inWeights.w;
    vec4 z = joints[j.x + 2] * inWeights.x + joints[j.y + 2] * inWeights.y + joints[j.z + 2] * inWeights.z + joints[j.w + 2] * inWeights.w;
#elif defined(COPIES)
    vec4 x = copyX, y = copyY, z = copyZ;
#else
    vec4 x = place[0], y = place[1], z = place[2];
#endif
    vec3 world = vec3(dot(x, p), dot(y, p), dot(z, p));
    vec3 n = normalize(vec3(dot(x.xyz, inNormal.xyz), dot(y.xyz, inNormal.xyz), dot(z.xyz, inNormal.xyz)));
#ifdef SWAY
    vec2 q = world.xz * 0.35;
    float gust = sin(q.x + q.y * 0.7 + eye.w * 1.9) * 0.6 + sin(q.x * 2.3 - q.y * 1.7 + eye.w * 3.1) * 0.4;
    float reach = inPlace.y * inPlace.y * wind.z;
    world.xz += wind.xy * (gust * 0.5 + 0.6) * reach;
    world.y -= reach * 0.15 * (gust * 0.5 + 0.5);
#endif
#ifdef SHADOW
    gl_Position = toLight * vec4(world, 1.0);
#else
    vec4 color = texelFetch(palettes, ivec2(int(inPlace.x * 32.0), int(look.x)), 0);
    color = vec4(color.rgb * inColor.rgb, inColor.a);
#ifdef COPIES
    color.rgb *= copyColor.rgb * 2.0;
#endif
    vec4 haze = airTowards(world);
    gl_Position = toScreen * vec4(world, 1.0);
#ifdef OUTLINE
    // The hull has a constant width on the screen, slightly less far away.
    vec4 beside = toScreen * vec4(world + n * 0.1, 1.0);
    vec2 outwards = (beside.xy / beside.w - gl_Position.xy / gl_Position.w) * size.xy;
    outwards /= max(length(outwards), 1e-5);
    gl_Position.xy += outwards * look.y * size.zw * 2.0 * gl_Position.w * clamp(8.0 / gl_Position.w, 0.45, 1.0);
    gl_Position.z += 0.0006 * gl_Position.w;
#endif
#ifdef SWAY
    vec3 s = (toShadow * vec4(world + sunDirection.xyz * 0.05, 1.0)).xyz;
    bool isNear = all(lessThan(abs(s.xy - 0.5), vec2(0.5)));
    if (!isNear) s.xy = s.xy * toFarShadow.x + toFarShadow.yz;
    float light = textureLod(shadows, vec3(s.x * 0.5 + (isNear ? 0.0 : 0.5), s.yz), 0.0);
    if (!isNear && any(greaterThan(abs(s.xy - 0.5), vec2(0.49)))) light = 1.0;
    light = mix(1.0 - color.a, 1.0, light); // thin foliage lets some sunlight through
    color.rgb *= tint.rgb;
    float height = inPlace.y;
    vec3 direct = sun.rgb * light * max(0.45 + 0.45 * dot(n, sunDirection.xyz), 0.12) * (0.35 + 0.65 * height);
    float through = max(dot(normalize(world - eye.xyz), sunDirection.xyz), 0.0); // translucency: light from behind shines through the blades
    direct += sun.rgb * light * through * through * through * 0.75 * height * height;
    blade = color.rgb * (direct + mix(below.rgb, above.rgb, 0.75) * (0.35 + 0.85 * height));
    if (edgeGlow.w > 0.0) blade = color.rgb * edgeGlow.w;
    blade = mix(blade, haze.rgb, haze.a);
#else
    position = world;
    normal = n;
    albedo = color;
    air = haze;
#ifdef SKIN
    air.a *= 0.5; // less fog on figures, so that fighters stand out from the background
#endif
#endif
#endif
}
#endif

#ifdef FRAGMENT
#ifdef SHADOW
void main() {}
#elif defined(SWAY)
in vec3 blade;
layout(location = 0) out vec4 result;
uniform vec4 tint;
void main() { result = vec4(blade, tint.a); }
#else
in vec3 position;
in vec3 normal;
in vec4 albedo;
in vec4 air;
layout(location = 0) out vec4 result;
uniform vec4 tint;      // w: opacity
uniform vec4 edgeGlow;  // w: emission, as a multiple of the model's colours
uniform sampler2DShadow shadows;

#ifndef TAPS
#define TAPS 4
#endif

float readShadow(vec3 at, vec2 texel) {
#if TAPS == 1
    return texture(shadows, at);
#elif TAPS == 4
    vec4 four;
    four.x = texture(shadows, at + vec3(vec2(-0.4, -0.9) * texel, 0.0));
    four.y = texture(shadows, at + vec3(vec2(0.9, -0.4) * texel, 0.0));
    four.z = texture(shadows, at + vec3(vec2(0.4, 0.9) * texel, 0.0));
    four.w = texture(shadows, at + vec3(vec2(-0.9, 0.4) * texel, 0.0));
    return dot(four, vec4(0.25));
#else
    float sum = 0.0;
    for (int y = -1; y <= 1; y++)
        for (int x = -1; x <= 1; x++)
            sum += texture(shadows, at + vec3(vec2(float(x), float(y)) * texel * 1.4, 0.0)) * (x == 0 ? 2.0 : 1.0) * (y == 0 ? 2.0 : 1.0);
    return sum / 16.0;
#endif
}

// Shadow map lookup: 0 in shadow, 1 in the light. The position is offset along the normal, against self-shadowing.
float sunlightAt(vec3 p, vec3 n) {
    vec2 texel = vec2(forward.w * 0.5, forward.w);
    float steep = 2.2 - 1.4 * clamp(dot(n, sunDirection.xyz), 0.0, 1.0);
    vec3 s = (toShadow * vec4(p, 1.0)).xyz, beside = mat3(toShadow) * n * steep;
    vec3 near = s + beside * sunDirection.w, far = s + beside * toFarShadow.w;
    far.xy = far.xy * toFarShadow.x + toFarShadow.yz;
    bool isNear = all(lessThan(abs(near.xy - 0.5), vec2(0.49)));
    s = isNear ? near : far;
    float light = readShadow(vec3(s.x * 0.5 + (isNear ? 0.0 : 0.5), s.yz), texel);
    return all(lessThan(abs(s.xy - 0.5), vec2(0.49))) ? light : 1.0;
}

#ifdef WATER
// Slope of the waves, which move with the wind. Small ones fade out where they would be smaller than a pixel.
vec2 slopeOfWaves(vec2 p, float distance) {
    vec2 along = normalize(wind.xy + vec2(0.001, 0.0)), slope = vec2(0.0);
    float length = 5.0, height = 0.055;
    for (int i = 0; i < 5; i++) {
        float k = 6.2831853 / length;
        float bend = sin(dot(p, vec2(-along.y, along.x)) * k * 0.37 + float(i) * 2.1) * 1.3;
        slope += along * cos(dot(p, along) * k - eye.w * sqrt(9.8 * k) * 0.8 + bend) * height * (1.0 - smoothstep(length * 10.0, length * 40.0, distance));
        along = mat2(0.62, 0.78, -0.78, 0.62) * along;
        length *= 0.57;
        height *= 0.92;
    }
    return slope;
}
#endif

void main() {
    vec3 color = albedo.rgb * tint.rgb;
#ifdef OUTLINE
    result = vec4(mix(color * (above.rgb + below.rgb) * 0.12, air.rgb, air.a), tint.a);
    return;
#endif
    vec3 n = normalize(normal);
    vec3 toEye = normalize(eye.xyz - position);
    vec3 toSun = sunDirection.xyz;
    float facing = dot(n, toSun);
#ifdef WATER
    float distance = length(eye.xyz - position);
    vec2 slope = slopeOfWaves(position.xz, distance);
    n = normalize(vec3(-slope.x, 1.0, -slope.y));
    float light = sunlightAt(position, vec3(0.0, 1.0, 0.0));
    vec3 lit = color * (sun.rgb * (0.25 + 0.4 * max(dot(n, toSun), 0.0)) * mix(0.55, 1.0, light) + above.rgb * 0.8);
    vec3 mirrored = reflect(-toEye, n);
    mirrored.y = abs(mirrored.y);
    float glance = 0.02 + 0.6 * pow(1.0 - clamp(dot(n, toEye), 0.0, 1.0), 5.0);
    lit = mix(lit, skyAlong(mirrored), glance);
    lit += color * smoothstep(0.10, 0.16, slope.x + slope.y) * above.rgb * 0.5; // lighter crests, as if painted
    lit += sun.rgb * light * smoothstep(0.9965, 0.9985, dot(mirrored, toSun)) * 1.6;
#else
    float light = sunlightAt(position, n);
    float soft = clamp((facing + 0.25) / 1.25, 0.0, 1.0);
    float stepped = smoothstep(0.0, 0.16, facing);
    float direct = mix(soft, stepped, wind.w) * smoothstep(-0.12, 0.08, facing);
    vec3 ambient = mix(below.rgb, above.rgb, n.y * 0.5 + 0.5) * albedo.a;
    vec3 lit = color * (sun.rgb * direct * light + ambient);

    // Rim light, only on the sun's side. A narrower one would break into dots.
    float edge = 1.0 - max(dot(n, toEye), 0.0);
    vec3 side = toSun - toEye * dot(toSun, toEye);
    float rimLight = smoothstep(0.40, 0.95, edge) * smoothstep(-0.25, 0.75, dot(n, side) * inversesqrt(dot(side, side) + 0.02)) * 0.75;
    rimLight *= 1.0 - smoothstep(0.3, 0.9, length(fwidth(n))); // strongly curved surfaces within a pixel would flicker
#ifdef SKIN
    lit += color * fill.rgb * (0.35 + 0.65 * max(dot(n, toEye), 0.0));
    lit += sun.rgb * light * pow(max(dot(n, normalize(toSun + toEye)), 0.0), 40.0) * 0.10;
#else
    rimLight *= 0.10;
#endif
    lit += rim.rgb * rimLight * mix(0.35, 1.0, light) * rim.w * (0.4 + color);
    lit += edgeGlow.rgb * smoothstep(0.15, 0.85, edge);
#endif
    if (edgeGlow.w > 0.0) lit = color * edgeGlow.w;
    result = vec4(mix(lit, air.rgb, air.a), tint.a);
}
#endif
#endif
