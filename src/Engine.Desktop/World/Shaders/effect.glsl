// Particles, ribbons, dashed lines and ground decals: quads in one batch. Premultiplied alpha combines additive and opaque
// ones. Defines: MIST (only the banks of mist, which fill the screen many times).
#ifdef VERTEX
layout(location = 0) in vec3 inPosition;
layout(location = 1) in vec4 inColor;
layout(location = 2) in vec2 inPlace; // in the quad from -1 to 1; along a line x counts from its beginning
layout(location = 3) in vec2 inLook;  // sprite or pattern, glow
layout(location = 4) in vec2 inMore;  // dashes: their length in widths, and the share that is drawn
out vec4 color;
out vec2 at;
out vec2 more;
out vec4 air;
flat out vec2 look;

void main() {
    color = vec4(pow(inColor.rgb, vec3(2.2)), inColor.a);
    at = inPlace;
    more = inMore;
    look = inLook;
    air = airTowards(inPosition);
    gl_Position = toScreen * vec4(inPosition, 1.0);
    if (look.x >= 18.0 && look.x < 100.0) gl_Position.z -= 0.0006 * gl_Position.w; // depth bias: decals must not sink into the ground
}
#endif

#ifdef FRAGMENT
in vec4 color;
in vec2 at;
in vec2 more;
in vec4 air;
flat in vec2 look;
layout(location = 0) out vec4 result;
uniform sampler2D sprites;

void main() {
    vec3 shade = above.rgb * 0.9 + below.rgb * 0.4;
    vec3 lit = above.rgb * 0.7 + sun.rgb * 0.42;
    shade = mix(shade, vec3(dot(shade, vec3(0.33))), 0.5); // less saturated: smoke does not take the blue of the sky
#ifdef MIST
    float a = max(1.0 - dot(at, at), 0.0);
    a *= a * color.a;
    result = vec4(mix(color.rgb * mix(shade, lit, at.y * 0.5 + 0.5), air.rgb, air.a) * a, a);
#else
    int kind = int(look.x + 0.5);
    vec2 sprite = vec2(kind % 8, kind / 8);
    vec2 texel = texture(sprites, (sprite + vec2(at.x, -at.y) * (61.0 / 128.0) + 0.5) / vec2(8.0, 4.0)).rg; // brightness and opacity
    float a = texel.g;
    vec3 c = color.rgb * texel.r / max(texel.g, 0.004);
    if (kind == 100) {
        a = 1.0 - at.y * at.y;
        a *= a;
        c = color.rgb;
    } else if (kind == 101) {
        // A dash is a capsule, measured in half widths of the line.
        vec2 p = vec2((fract(at.x) - 0.5) * more.x * 2.0, at.y);
        float away = length(vec2(max(abs(p.x) - max(more.x * more.y - 1.0, 0.0), 0.0), p.y));
        float soft = max(fwidth(at.y) * 1.2, 0.08);
        a = 1.0 - smoothstep(1.0 - soft, 1.0, away);
        c = color.rgb;
    }
    a *= color.a;
    float shines = step(0.001, look.y);
    vec3 matte = mix(c * mix(shade, lit, smoothstep(-0.7, 0.8, kind < 100 ? at.y : 0.0)), air.rgb, air.a);
    float covers = kind == 0 ? 0.0 : 0.6; // purely additive light would be invisible in front of a bright sky
    result = vec4(mix(matte, c * look.y, shines) * a, a * mix(1.0, covers, shines));
#endif
}
#endif
