// Copies the interface, whose first row is the upper one, into the window.
#ifdef VERTEX
void main() {
    gl_Position = vec4((gl_VertexID & 1) * 4 - 1, (gl_VertexID & 2) * 2 - 1, 0.0, 1.0);
}
#endif

#ifdef FRAGMENT
layout(location = 0) out vec4 result;
uniform sampler2D picture;

void main() {
    ivec2 at = ivec2(gl_FragCoord.xy);
    result = texelFetch(picture, ivec2(at.x, textureSize(picture, 0).y - 1 - at.y), 0);
}
#endif
