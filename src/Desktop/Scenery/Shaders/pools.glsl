// Places the pools of light before lit windows in the lamp map: six corners for each.

uniform vec4 pools[16];                 // the middle, and from there to the side along the wall
uniform float deep;                     // half of its size away from the wall
uniform vec3 lampArea;                  // the corner and the size of the ground that the map covers

out vec2 part;                          // from (-1, -1) to (1, 1)

void main()
{
    vec4 pool = pools[gl_VertexID / 6];
    int corner = gl_VertexID % 6;
    part = vec2(corner == 1 || corner == 2 || corner == 4 ? 1.0 : -1.0, corner == 2 || corner > 3 ? 1.0 : -1.0);
    vec2 at = pool.xy + pool.zw * part.x + normalize(vec2(pool.w, -pool.z)) * (deep * part.y);
    gl_Position = vec4((at - lampArea.xy) / lampArea.z * 2.0 - 1.0, 0.0, 1.0);
}
