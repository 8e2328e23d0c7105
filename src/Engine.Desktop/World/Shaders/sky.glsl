// Sky. Defines: BAKE (draws the clouds into a map of the upper hemisphere, once for each place: red = cover, green = light,
// blue = silver lining).
#ifdef VERTEX
out vec2 at;
void main() {
    at = vec2((gl_VertexID & 1) * 4 - 1, (gl_VertexID & 2) * 2 - 1);
    gl_Position = vec4(at, 1.0, 1.0);
}
#endif

#ifdef FRAGMENT
in vec2 at;
layout(location = 0) out vec4 result;
const float Pi = 3.14159265;

#ifdef BAKE
// Octaves, clouds, balls in a cloud, seed. Uniforms instead of constants: the compiler would unroll all nested loops and never finish.
uniform vec4 amounts;

uint scramble(uint x) {
    x ^= x >> 16; x *= 0x7feb352dU;
    x ^= x >> 15; x *= 0x846ca68bU;
    return x ^ (x >> 16);
}

float chance(ivec3 p) { return float(scramble(uint(p.x) + scramble(uint(p.y) + scramble(uint(p.z)))) & 0xffffU) / 65535.0; }

float noise(vec3 p) {
    vec3 cell = floor(p), f = p - cell;
    f = f * f * (3.0 - 2.0 * f);
    ivec3 i = ivec3(cell);
    vec4 low = vec4(chance(i), chance(i + ivec3(1, 0, 0)), chance(i + ivec3(0, 1, 0)), chance(i + ivec3(1, 1, 0)));
    vec4 high = vec4(chance(i + ivec3(0, 0, 1)), chance(i + ivec3(1, 0, 1)), chance(i + ivec3(0, 1, 1)), chance(i + ivec3(1, 1, 1)));
    vec4 m = mix(low, high, f.z);
    return mix(mix(m.x, m.y, f.x), mix(m.z, m.w, f.x), f.y);
}

float wisps(vec3 p) {
    float weight = 0.5, sum = 0.0;
    for (int i = 0; i < int(amounts.x); i++) {
        sum += weight * noise(p);
        p = p * 2.03 + vec3(3.1, 1.7, 2.3);
        weight *= 0.5;
    }
    return sum;
}

float billows(vec3 p) {
    float weight = 0.5, sum = 0.0;
    for (int i = 0; i < int(amounts.x); i++) {
        sum += weight * (1.0 - abs(noise(p) * 2.0 - 1.0));
        p = p * 2.1 + vec3(1.7, 9.2, 3.3);
        weight *= 0.48;
    }
    return sum;
}

float sheet(vec3 d) {
    vec2 p = d.xz / (max(d.y, 0.0) + 0.18);
    vec3 q = vec3(p * vec2(0.55, 1.9), 1.0);
    q.xy += wisps(q * 1.3) * 0.9;
    return wisps(q * 1.1) - 0.47;
}

void main() {
    float elevation = asin(at.y * 0.5 + 0.5);
    float azimuth = at.x * Pi * 0.5; // the other half is mirrored
    vec3 d = vec3(cos(elevation) * sin(azimuth), sin(elevation), cos(elevation) * cos(azimuth));
    vec3 toSun = sunDirection.xyz;
    vec2 sunAt = vec2(atan(toSun.x, toSun.z), asin(toSun.y));
    int seed = int(amounts.w);

    // Cumulus clouds: each is a row of soft balls on a flat base, with edges distorted by noise.
    vec2 p = vec2(azimuth * cos(elevation), elevation);
    float fray = billows(vec3(p * 9.0, 1.0));
    vec2 q = p + (vec2(fray, billows(vec3(p * 9.0 + 5.2, 4.0))) - 0.55) * vec2(0.075, 0.045);
    float cover = 0.0, light = 0.0, silver = 0.0;
    for (int i = 0; i < int(amounts.y); i++) { // far, small and low ones first
        float far = 1.0 - float(i) / amounts.y;
        float size = mix(0.17, 0.10, far) * (0.6 + 0.8 * chance(ivec3(i, 3, seed)));
        vec2 centre = vec2((chance(ivec3(i, 1, seed)) * 2.0 - 1.0) * 1.5, mix(0.42, 0.03, pow(far, 0.5)) + 0.06 * chance(ivec3(i, 2, seed)));
        if (abs(q.x - centre.x) > size * 1.6 || abs(q.y - centre.y) > size * 1.3) continue;
        float depth = 0.0;
        vec3 n = vec3(0.0);
        for (int j = 0; j < int(amounts.z); j++) {
            float u = (float(j) + 0.5) / amounts.z * 2.0 - 1.0;
            float hill = 1.0 - u * u;
            float r = size * (0.13 + 0.24 * hill) * (0.65 + 0.7 * chance(ivec3(i, j, 5 + seed)));
            vec2 ball = centre + vec2(u * size * 1.05, r * 0.35 + size * 0.42 * hill * chance(ivec3(i, j, 6 + seed)));
            vec2 e = (q - ball) / r;
            float k = max(1.0 - dot(e, e), 0.0);
            depth += k * k;
            n += k * k * vec3(e, sqrt(k));
        }
        float base = smoothstep(-0.012, 0.030, q.y - centre.y - 0.02 * size);
        depth = depth * base + (fray - 0.5) * 0.14 * base;
        if (depth <= 0.02) continue;
        float a = smoothstep(0.04, 0.34, depth);
        a *= a * (3.0 - 2.0 * a);
        vec2 towards = sunAt - p;
        towards /= max(length(towards), 0.05);
        n = normalize(n + 0.001);
        float lit = 0.34 + 0.50 * dot(n.xy, normalize(towards + vec2(0.0, 0.6))) + (fray - 0.55) * 0.9 + 0.22 * (q.y - centre.y) / size;
        lit = clamp(lit, 0.0, 1.0);
        lit = mix(lit, smoothstep(0.25, 0.62, lit), 0.6);
        float edge = a * (1.0 - smoothstep(0.10, 0.55, depth));
        a *= 0.97;
        light = mix(light, lit, a);
        silver = mix(silver, edge, a);
        cover += a * (1.0 - cover);
    }

    // A thin layer of high clouds above them.
    float s = sheet(d);
    float thin = smoothstep(0.0, 0.30, s) * 0.5 * smoothstep(0.10, 0.45, d.y);
    float thinLight = clamp(0.6 - (sheet(normalize(d + (toSun - d * dot(toSun, d)) * 0.05)) - s) * 5.0, 0.0, 1.0);
    float all = cover + thin * (1.0 - cover);
    result = vec4(all, mix(thinLight, light, cover / max(all, 1e-3)), silver + thin * 0.3 * (1.0 - cover), 1.0);
}
#else
uniform sampler2D clouds;
uniform vec4 amounts; // x: opacity of the clouds, y: their rotation in half turns

void main() {
    vec3 d = normalize(forward.xyz + right.xyz * at.x * right.w + up.xyz * at.y * up.w);
    vec3 sky = skyAlong(d);
    float toSun = dot(d, sunDirection.xyz);
    vec3 disc = sun.rgb * smoothstep(0.99978, 0.99988, toSun) * 9.0;

    float azimuth = fract((atan(d.x, d.z) / Pi - amounts.y) * 0.5 + 0.5) * 2.0 - 1.0;
    azimuth = abs(azimuth) > 0.5 ? sign(azimuth) * (1.0 - abs(azimuth)) : azimuth;
    vec4 cloud = textureLod(clouds, vec2(azimuth + 0.5, max(d.y, 0.0)), 0.0);
    float near = pow(max(toSun, 0.0), 6.0);
    float day = smoothstep(0.15, 0.5, sunDirection.y); // clouds are white under a high sun and golden under a low one
    vec3 shade = mix(skyMiddle.rgb * 0.60 + skyHorizon.rgb * 0.10, skyHorizon.rgb * 0.75, day);
    vec3 lit = skyHorizon.rgb * mix(0.45, 0.70, day) + sun.rgb * (0.13 + 0.16 * near + 0.17 * day);
    vec3 color = mix(shade, lit, cloud.g) + skyGlow.rgb * cloud.b * (0.03 + near * 0.9);
    color = mix(color, sky, 0.25 * (1.0 - d.y));
    float cover = cloud.r * smoothstep(0.0, 0.05, d.y) * amounts.x;
    result = vec4(mix(sky, color, cover) + disc * (1.0 - cover * 0.93), 1.0);
}
#endif
#endif
