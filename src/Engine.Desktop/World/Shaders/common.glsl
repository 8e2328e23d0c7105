// Uniform block with the per-camera data of all programs. The order is that of FrameUniforms.cs.
layout(std140) uniform Frame {
    mat4 toScreen;
    mat4 toShadow;     // world -> near part of the shadow map, all three from 0 to 1
    vec4 toFarShadow;  // near part -> far part: scale, shift x, shift y, metres per texel there
    vec4 eye;          // w = time
    vec4 right;        // w = tangent of half the field of view
    vec4 up;           // w = the same upwards
    vec4 forward;      // w = 1 / size of a part of the shadow map
    vec4 sunDirection; // w = metres per texel of the near shadows
    vec4 sun;
    vec4 above;
    vec4 below;
    vec4 rim;          // w = power
    vec4 fill;
    vec4 skyZenith, skyMiddle, skyHorizon, skyGlow, skyBelow;
    vec4 fog;          // density, start, falloff and height of the mist
    vec4 wind;         // xz direction, strength, toon
    vec4 size;         // of the picture in pixels, and 1 / size
};

vec3 skyAlong(vec3 direction) {
    float height = direction.y;
    vec3 c = mix(skyHorizon.rgb, skyMiddle.rgb, smoothstep(0.0, 0.22, height));
    c = mix(c, skyZenith.rgb, smoothstep(0.12, 0.75, height));
    c = mix(c, skyBelow.rgb, smoothstep(0.0, 0.25, -height));
    float toSun = max(dot(direction, sunDirection.xyz), 0.0);
    float near = toSun * toSun * toSun * toSun, nearer = near * near, nearest = nearer * nearer * nearer * nearer; // pow() is slow in software
    return c + skyGlow.rgb * (nearer * 0.22 + nearest * nearer * nearer * nearer * near * 0.35);
}

// Fog towards a point: its colour, and in w its opacity. Computed per vertex, not per pixel.
vec4 airTowards(vec3 point) {
    vec3 way = point - eye.xyz;
    float distance = length(way);
    way /= max(distance, 1e-4);
    float haze = 1.0 - exp(-max(distance - fog.y, 0.0) * fog.x);
    float mist = 1.0 - exp(-max(fog.w - point.y, 0.0) * fog.z);
    float amount = 1.0 - (1.0 - haze) * (1.0 - mist * clamp(distance * 0.03, 0.0, 1.0));
    return vec4(skyAlong(normalize(vec3(way.x, max(way.y, 0.0) * 0.6 + 0.015, way.z))), amount);
}
