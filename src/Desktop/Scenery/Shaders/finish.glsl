// The last pass: smooths stair-stepped edges, parts bodies that touch, darkens the corners, and outlines the hero and what is marked.

in vec2 uv;
out vec4 pixel;

uniform sampler2D scene;                // its alpha is an outline code: see OutlineCode.cs
#ifdef HURT
uniform float alarm;                    // how red the edges are
uniform vec2 alarmAt;                   // and which of them more than the others
uniform float drained;                  // how much colour has gone out of all
#endif

// The scene is read without blending, and its border repeats outwards.
#define near(x, y) textureOffset(scene, uv, ivec2(x, y))

#ifdef MARK
// Whether what is marked goes on a little further that way.
bool goesOn(vec2 way)
{
    vec2 pace = way / vec2(textureSize(scene, 0));
    for (float i = 2.0; i < 21.0; i += 1.5)
        if (textureLod(scene, uv + pace * i, 0.0).a < 0.12549) return true;
    return false;
}
#endif

void main()
{
    vec4 centre = near(0, 0), n = near(0, 1), s = near(0, -1), e = near(1, 0), w = near(-1, 0);

    // Green is close enough to brightness to find an edge. Blend with the neighbours along it, not across it.
    vec2 across = abs(vec2(e.g - w.g, n.g - s.g));
    float edge = across.x + across.y;
    vec3 along = ((n.rgb + s.rgb) * across.x + (e.rgb + w.rgb) * across.y) / (2.0 * edge + 0.0001);
    vec3 colour = mix(centre.rgb, along, clamp(edge * 6.0 - 0.2, 0.0, 0.62));

#ifdef MARK
    float lowest = min(min(n.a, s.a), min(e.a, w.a)), highest = max(max(n.a, s.a), max(e.a, w.a));
    if (centre.a < 0.9 && highest - lowest > 0.002) colour *= 0.6;
    float wide = min(min(near(2, 1).a, near(-2, -1).a), min(near(-1, 2).a, near(1, -2).a));
    float kind = floor(min(lowest, wide > 0.5 ? 1.0 : wide) * 7.96875), own = floor(centre.a * 7.96875);
    vec3 outline = kind < 0.5 ? vec3(1.0, 0.84, 0.30) : kind < 1.5 ? vec3(1.0, 0.24, 0.16) : kind < 2.5 ? vec3(0.74, 1.0, 0.72)
        : kind < 3.5 ? vec3(0.45, 0.78, 1.0) : vec3(1.0);
    // Between the bars of a cage, and over those before a man, the outline would be a scribble.
    bool isGap = kind < 0.5 && own > 4.5
        && (goesOn(vec2(1.0, 0.0)) && goesOn(vec2(-1.0, 0.0)) || goesOn(vec2(0.0, 1.0)) && goesOn(vec2(0.0, -1.0)));
    if (kind < 4.5 && own > 4.5 && !isGap) colour = mix(colour, outline, kind < 3.5 || own < 5.5 ? 1.0 : 0.55);
#endif

    vec2 off = uv - 0.5;
    float away = dot(off, off);
#ifdef HURT
    float red = max(alarm * clamp(away * 4.4 - 0.9, 0.0, 1.0), clamp(dot(off, alarmAt) * 5.0 - length(alarmAt) * 1.6, 0.0, 0.8));
    colour = mix(colour, vec3(0.42 + colour.g * 0.5, 0.02, 0.03), red);
    colour = mix(colour, dot(colour, vec3(0.3, 0.55, 0.15)) * vec3(0.88, 0.95, 1.02), drained);
    away *= 1.0 + drained * 2.4;
#endif
    pixel = vec4(colour * (1.0 - away * 0.42), 1.0);
}
