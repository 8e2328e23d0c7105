// Post-processing. Defines: DOWN and UP (steps of the bloom), SHAFTS (light shafts around the sun), EDGES (antialiasing of the
// graded picture), COPY (scales the finished picture into the window), otherwise the colour grading: BLOOM and RAYS add these
// effects, CUTOUT keeps the transparency for pictures in the interface, and SMOOTH antialiases their edges.
#ifdef VERTEX
out vec2 at;
void main() {
    vec2 corner = vec2((gl_VertexID & 1) * 4 - 1, (gl_VertexID & 2) * 2 - 1);
    at = corner * 0.5 + 0.5;
    gl_Position = vec4(corner, 0.0, 1.0);
}
#endif

#ifdef FRAGMENT
in vec2 at;
layout(location = 0) out vec4 result;
uniform sampler2D picture, glow, shafts;
uniform vec4 amounts, more;

#if defined(DOWN)
// amounts: 1 / size of the source, brightness at which the glow begins, width of that beginning
void main() {
    vec2 t = amounts.xy;
    vec3 c = texture(picture, at - t).rgb + texture(picture, at + t).rgb;
    c += texture(picture, at + vec2(t.x, -t.y)).rgb + texture(picture, at + vec2(-t.x, t.y)).rgb;
    c *= 0.25;
    if (amounts.z > 0.0) {
        if (any(isnan(c))) c = vec3(0.0); // the glow would spread it over a fifth of the picture
        float brightest = max(c.r, max(c.g, c.b)); // scaled as a whole, so that the sun keeps its hue
        c *= smoothstep(amounts.z, amounts.z + amounts.w, brightest) * min(1.0, 8.0 / max(brightest, 1e-4));
    }
    result = vec4(c, 1.0);
}

#elif defined(UP)
void main() {
    vec2 t = amounts.xy;
    vec3 c = texture(picture, at).rgb * 4.0;
    c += (texture(picture, at + vec2(t.x, 0.0)).rgb + texture(picture, at - vec2(t.x, 0.0)).rgb) * 2.0;
    c += (texture(picture, at + vec2(0.0, t.y)).rgb + texture(picture, at - vec2(0.0, t.y)).rgb) * 2.0;
    c += texture(picture, at + t).rgb + texture(picture, at - t).rgb;
    c += texture(picture, at + vec2(t.x, -t.y)).rgb + texture(picture, at + vec2(-t.x, t.y)).rgb;
    result = vec4(c / 16.0 * amounts.z, 1.0);
}

#elif defined(SHAFTS)
// Blurs the bright sky away from the sun. Two passes of eight samples, with fine and then coarse steps, equal sixty-four samples.
// amounts: the sun on the screen, strength, step factor between samples; more.x: decay
void main() {
    vec2 d = at - amounts.xy;
    vec3 c = vec3(0.0);
    float weight = 1.0, sum = 0.0;
    for (int i = 0; i < 8; i++) {
        c += texture(picture, amounts.xy + d).rgb * weight;
        sum += weight;
        weight *= more.x;
        d *= amounts.w;
    }
    result = vec4(c / sum * amounts.z, 1.0);
}

#elif defined(COPY)
// more: as below
void main() { result = texture(picture, min(at * (more.zw + 1.0), more.zw + 0.5) * more.xy); }

#else
// amounts: exposure, bloom, saturation, vignette; more: 1 / size of the picture's texture, its last pixel; fade: a colour on top of everything
uniform vec4 fade;

#if defined(SMOOTH) || defined(EDGES)
#ifdef EDGES
float bright(vec4 c) { return dot(c.rgb, vec3(0.3, 0.6, 0.1)); }
#else
float bright(vec4 c) { return 0.5 * (1.0 - exp2(-2.0 * dot(c.rgb, vec3(0.3, 0.6, 0.1))) + c.a); } // includes alpha: a dark outline and the transparent background are equally dark
#endif
float brightness(int x, int y) { return bright(texelFetch(picture, clamp(ivec2(gl_FragCoord.xy) + ivec2(x, y), ivec2(0), ivec2(more.zw)), 0)); }
vec4 read(vec2 pixel) { return texture(picture, min(pixel, more.zw + 0.5) * more.xy); }

// Finds edges by brightness and blends along them.
vec4 smoothed(vec4 c) {
    float nw = brightness(-1, -1), ne = brightness(1, -1), sw = brightness(-1, 1), se = brightness(1, 1);
    float here = bright(c);
    float low = min(here, min(min(nw, ne), min(sw, se))), high = max(here, max(max(nw, ne), max(sw, se)));
    if (high - low <= max(0.04, high * 0.12)) return c;
    vec2 along = vec2((sw + se) - (nw + ne), (nw + sw) - (ne + se));
    along /= min(abs(along.x), abs(along.y)) + max((nw + ne + sw + se) * 0.03, 0.008);
    along = clamp(along, -8.0, 8.0);
    vec2 spot = gl_FragCoord.xy;
    vec4 near = 0.5 * (read(spot - along / 6.0) + read(spot + along / 6.0));
    vec4 wide = near * 0.5 + 0.25 * (read(spot - along * 0.5) + read(spot + along * 0.5));
    float found = bright(wide);
    return found < low || found > high ? near : wide;
}
#endif

#ifdef EDGES
void main() { result = smoothed(texelFetch(picture, ivec2(gl_FragCoord.xy), 0)); }
#else
vec3 film(vec3 x) { return clamp((x * (2.51 * x + 0.03)) / (x * (2.43 * x + 0.59) + 0.14), 0.0, 1.0); }

void main() {
    vec4 source = texelFetch(picture, ivec2(gl_FragCoord.xy), 0);
#ifdef SMOOTH
    source = smoothed(source);
#endif
    vec3 c = source.rgb;
#ifdef CUTOUT
    c /= max(source.a, 0.004); // edge pixels are blended with the transparent background
#endif
#ifdef BLOOM
    c += texture(glow, at).rgb * amounts.y;
#endif
#ifdef RAYS
    c += texture(shafts, at).rgb;
#endif
    c = film(c * amounts.x);
    float l = dot(c, vec3(0.25, 0.6, 0.15));
    c = mix(vec3(l), c, amounts.z);
    c = mix(c, c * vec3(1.04, 1.0, 0.93), smoothstep(0.3, 1.0, l));    // warm lights
    c = mix(c + vec3(0.0, 0.004, 0.014), c, smoothstep(0.0, 0.35, l)); // cool shadows
    vec2 q = at - 0.5;
    c = max(c * (1.0 - dot(q, q) * amounts.w), 0.0); // saturated colours have a channel below 0, whose root is undefined
    vec3 root = sqrt(c); // with the next line pow(c, 1.0 / 2.2), to one 255th: pow() is slow in software
    c = root * 0.955 + sqrt(root) * 0.0955 - c * 0.0511;
#ifdef CUTOUT
    result = vec4(c * source.a, source.a);
#else
    c = mix(c, fade.rgb, fade.a);
    float grain = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715)))); // dithering against banding in soft gradients
    result = vec4(c + (grain - 0.5) / 255.0, 1.0);
#endif
}
#endif
#endif
#endif
