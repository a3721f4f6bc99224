// Props and creatures.

in vec3 lampShare;
flat in vec4 signal;
out vec4 pixel;

uniform vec3 hero;
uniform vec3 look;                      // the way the camera looks

void main()
{
    float outline = signal.y;           // not where the surface is a pattern of holes: each would get its own
#ifdef CUT_OPEN
    // What hides the hero gets a round hole with a finely patterned rim.
    vec3 off = world - hero;
    float nearer = -dot(off, look), radius = 1.7 * signal.w;
    float aside = length(off + look * nearer);
    float keep = max(smoothstep(radius * 0.8, radius, aside), 1.0 - smoothstep(0.3, 0.6, nearer));
    ivec2 cell = ivec2(gl_FragCoord.xy) & 1;
    if (keep < (cell.x == cell.y ? 0.2 : 0.7) + 0.25 * float(cell.x)) discard;
    if (keep < 1.0) outline = 0.0;
#endif
#ifdef FADED
    // What hides or dissolves is a fine pattern of holes, larger where it is nearly gone.
    ivec2 speck = ivec2(gl_FragCoord.xy) & 3;
    if (fract(float(speck.x * 7 + speck.y * 11) * 0.0625) < signal.z) discard;
    if (signal.z > 0.0) outline = 0.0;
#endif
    vec3 c = mix(shaded, sunlit, sunshine());
#ifdef LAMPS
    c = filmed(c + lampShare * lamplight());
#endif
    pixel = vec4(c, 1.0 - outline);
}
