// The last pass: smooths stair-stepped edges, darkens the corners, and outlines the marked thing.

in vec2 uv;
out vec4 pixel;

uniform sampler2D scene;                // alpha 1: nothing; less: marked
uniform vec3 markColour;
uniform float alarm;                    // how red the edges are

ivec2 at;
vec4 near(int x, int y) { return texelFetch(scene, at + ivec2(x, y), 0); }

void main()
{
    at = clamp(ivec2(gl_FragCoord.xy), ivec2(2), textureSize(scene, 0) - 3);
    vec4 centre = near(0, 0), n = near(0, 1), s = near(0, -1), e = near(1, 0), w = near(-1, 0);

    // Green is close enough to brightness to find an edge. Blend with the neighbours along it, not across it.
    vec2 across = abs(vec2(e.g - w.g, n.g - s.g));
    float edge = across.x + across.y;
    vec3 along = ((n.rgb + s.rgb) * across.x + (e.rgb + w.rgb) * across.y) / (2.0 * edge + 0.0001);
    vec3 colour = mix(centre.rgb, along, clamp(edge * 6.0 - 0.2, 0.0, 0.62));

#ifdef MARK
    float marked = min(min(n.a, s.a), min(e.a, w.a));
    for (int i = -1; i <= 1; i += 2) marked = min(marked, min(near(2, i).a, near(-2, -i).a));
    for (int i = -1; i <= 1; i += 2) marked = min(marked, min(near(i, -2).a, near(-i, 2).a));
    colour = mix(colour, markColour, smoothstep(0.2, 0.6, centre.a - marked));
#endif

    vec2 off = uv - 0.5;
    float away = dot(off, off);
    colour = mix(colour, vec3(0.42 + colour.g * 0.5, 0.02, 0.03), alarm * clamp(away * 4.4 - 0.55, 0.0, 1.0));
    pixel = vec4(colour * (1.0 - away * 0.42), 1.0);
}
