// The last pass: smooths stair-stepped edges, parts bodies that touch, darkens the corners, and outlines the hero and what is marked.

in vec2 uv;
out vec4 pixel;

uniform sampler2D scene;                // its alpha is an outline code: see OutlineCode.cs
#ifdef HURT
uniform float alarm;                    // how red the edges are
uniform vec2 alarmAt;                   // and which of them more than the others
uniform float sickly;                   // 1 where they are a spoilt green instead
uniform float drained;                  // how much colour has gone out of all
#endif

// The scene is read without blending, and its border repeats outwards.
#define near(x, y) textureOffset(scene, uv, ivec2(x, y))

#ifdef MARK
uniform float gleaming;                 // 0 where the hero has no outline

// Light along the hero's edges: hardly brighter than what lies behind it, but never dull.
vec3 gleamOver(vec3 colour) { return clamp(colour * 1.4 + 0.23, vec3(0.5), vec3(1.0)); }

// Which of four codes are the hero's.
vec4 hero(vec4 codes) { return step(0.5, codes) * step(codes, vec4(0.6275)); }

// An enemy's edges have the warm colour of his bar, deeper while he raises a blow: only the hero's are white.
const vec3 foe = vec3(1.0, 0.58, 0.30), striking = vec3(1.0, 0.42, 0.16);
const float Faint = 0.45;               // of all who are neither the target nor about to strike

// Whether what is marked goes on a little further that way.
bool goesOn(vec2 way)
{
    vec2 pace = way / vec2(textureSize(scene, 0));
    for (float i = 2.0; i < 21.0; i += 1.5)
        if (textureLod(scene, uv + pace * i, 0.0).a < 0.12549) return true;
    return false;
}
#endif

#ifdef SMOOTH
// Blends along edges of any slope, and along thin lines, up to two pixels far.
vec3 smoothed(vec3 centre, vec3 n, vec3 s, vec3 e, vec3 w)
{
    vec3 ne = near(1, 1).rgb, sw = near(-1, -1).rgb, se = near(1, -1).rgb, nw = near(-1, 1).rgb;

    // Which way it runs, at twice its angle, so that both ends are one: where colours change least, and across the slope of their brightness.
    vec4 change = abs(vec4(e.g, n.g, ne.g, nw.g) - centre.g) + abs(vec4(w.g, s.g, sw.g, se.g) - centre.g);
    vec2 slope = vec2(e.g - w.g, n.g - s.g) * 2.0 + vec2(ne.g - sw.g) + vec2(se.g - nw.g, nw.g - se.g);
    vec2 run = vec2(change.y - change.x, change.w - change.z)
        + vec2(slope.y * slope.y - slope.x * slope.x, -2.0 * slope.x * slope.y) / (length(slope) + 0.001);
    run /= max(length(run), 0.02);

    vec4 share = max(vec4(run, -run), 0.0);
    vec3 along = (e + w) * share.x + (ne + sw) * share.y + (n + s) * share.z + (nw + se) * share.w;
    vec3 beside = (centre + along) / (1.0 + 2.0 * dot(share, vec4(1.0)));

    // What lies farther along counts if it is of the colours around.
    vec2 way = sqrt(max(0.5 + vec2(0.5, -0.5) * run.x, 0.0)) * (2.3 * length(run)) / vec2(textureSize(scene, 0));
    if (run.y < 0.0) way.y = -way.y;
    vec3 ends = (textureLod(scene, uv + way, 0.0).rgb + textureLod(scene, uv - way, 0.0).rgb) * 0.5;
    float least = min(min(min(n.g, s.g), min(e.g, w.g)), centre.g), most = max(max(max(n.g, s.g), max(e.g, w.g)), centre.g);
    return mix(beside, ends, ends.g < least - 0.01 || ends.g > most + 0.01 ? 0.0 : 0.4);
}
#endif

void main()
{
    vec4 centre = near(0, 0), n = near(0, 1), s = near(0, -1), e = near(1, 0), w = near(-1, 0);

    // Green is close enough to brightness to find an edge. Blend with the neighbours along it, not across it.
#ifdef SMOOTH
    vec3 colour = smoothed(centre.rgb, n.rgb, s.rgb, e.rgb, w.rgb);
#else
    vec2 across = abs(vec2(e.g - w.g, n.g - s.g));
    float edge = across.x + across.y;
    vec3 along = ((n.rgb + s.rgb) * across.x + (e.rgb + w.rgb) * across.y) / (2.0 * edge + 0.0001);
    vec3 colour = mix(centre.rgb, along, clamp(edge * 6.0 - 0.2, 0.0, 0.62));
#endif

#ifdef MARK
    // What is around counts by its distance, so that lines have soft edges.
    vec4 beside = vec4(n.a, s.a, e.a, w.a), corners = vec4(near(1, 1).a, near(-1, -1).a, near(1, -1).a, near(-1, 1).a);
    vec4 round = vec4(near(2, 1).a, near(-2, -1).a, near(-1, 2).a, near(1, -2).a), nearest = min(beside, corners);
    // A dark line parts bodies that touch. Towards free ground it is faint, and there is none beside an outline or a light edge: it would make
    // steps of every slope.
    float own = floor(centre.a * 7.96875), faint = own < 4.5 || own > 5.5 ? 1.0 : 0.7;
    vec4 freeBeside = step(0.99, beside), freeCorners = step(0.99, corners);
    if (centre.a < 0.9 && (own < 3.5 || own > 4.5 || gleaming < 0.5))
        colour *= 1.0 - min(dot(step(0.002, abs(beside - centre.a)) * (1.0 - faint * freeBeside - gleaming * hero(beside)), vec4(0.24))
            + dot(step(0.002, abs(corners - centre.a)) * (1.0 - faint * freeCorners - gleaming * hero(corners)), vec4(0.08)), 0.44);
    float lowest = min(min(nearest.x, nearest.y), min(nearest.z, nearest.w)), wide = min(min(round.x, round.y), min(round.z, round.w));
    float code = min(lowest, wide > 0.5 ? 1.0 : wide) * 7.96875, kind = floor(code);
    bool isLoud = fract(code) > 0.485;
    vec3 outline = kind < 0.5 ? vec3(1.0, 0.84, 0.30) : kind < 1.5 ? (isLoud ? striking : foe) : kind < 2.5 ? vec3(0.74, 1.0, 0.72)
        : kind < 3.5 ? (isLoud ? vec3(0.16, 0.62, 1.0) : vec3(0.45, 0.78, 1.0)) : vec3(1.0);
    vec4 marked = vec4((kind + 1.0) / 7.96875);
    // Full beside a straight edge, and less at the ends of its steps, which are thereby smooth.
    float cover = min(dot(step(beside, marked), vec4(0.46)) + dot(step(corners, marked), vec4(0.24)) + dot(step(round, marked), vec4(0.1)), 1.0);
    // Between the bars of a cage, and over those before a man, the outline would be a scribble.
    bool isGap = kind < 0.5 && own > 4.5
        && (goesOn(vec2(1.0, 0.0)) && goesOn(vec2(-1.0, 0.0)) || goesOn(vec2(0.0, 1.0)) && goesOn(vec2(0.0, -1.0)));
    if (kind > 0.5 && kind < 1.5 && !isLoud) cover *= 0.7;
    if (kind < 3.5 && own > 4.5 && !isGap) colour = mix(colour, outline, cover);
    else if (kind < 4.5 && own > 4.5 || own < 3.5)
    {
        // The hero's is a soft gleam, as even as the others, and never much brighter than what lies behind it. Among several who hunt him, and before
        // somebody who has an outline himself, it is white within a dark one, which nobody else has.
        float inner = dot(hero(beside), vec4(0.46)) + dot(hero(corners), vec4(0.24)), outer = dot(hero(round), vec4(0.1));
        if (isLoud || own < 3.5)
        {
            float line = clamp(inner + outer - 0.1, 0.0, 0.85); // it runs out slowly at the end of each step
            colour *= 1.0 - min(2.0 * outer, 0.4) * (1.0 - line) * gleaming;
            colour = mix(colour, vec3(1.0), line * gleaming);
        }
        else colour = mix(colour, gleamOver(colour), min(inner + outer, 1.0) * gleaming * (own < 5.5 ? 0.8 : 0.65));
    }
    else if (kind > 5.5 && kind < 6.5 && own > 6.5)
        colour = mix(colour, foe, Faint * cover);   // an enemy is no bush
    // A line is smooth when the tip of each step of the body belongs to it in part.
    float tip = clamp(1.3 * (dot(freeBeside, vec4(0.34)) + dot(freeCorners, vec4(0.24)) + dot(step(0.99, round), vec4(0.1))) - 1.4, 0.0, 0.45);
    if (own < 3.5 && own == kind) colour = mix(colour, outline, tip);
    else if (own < 4.5 && own == kind) colour = mix(colour, isLoud ? vec3(1.0) : gleamOver(colour), tip * gleaming);
    else if (own > 5.5 && own < 6.5) colour = mix(colour, foe, Faint * tip);
#endif

    vec2 off = uv - 0.5;
    float away = dot(off, off);
#ifdef HURT
    float red = max(alarm * clamp(away * 4.4 - 0.9, 0.0, 1.0), clamp(dot(off, alarmAt) * 5.0 - length(alarmAt) * 1.6, 0.0, 0.8));
    vec3 blood = vec3(0.42 + colour.g * 0.5, 0.02, 0.03), bile = vec3(0.26 + colour.g * 0.4, 0.32 + colour.g * 0.45, 0.04);
    colour = mix(colour, mix(blood, bile, sickly), red);
    float pale = drained;
#ifdef MARK
    pale *= 1.0 - 0.6 * hero(centre.aaaa).x; // so that he is found among those who stand round him
#endif
    colour = mix(colour, dot(colour, vec3(0.3, 0.55, 0.15)) * vec3(0.88, 0.95, 1.02), pale);
    away *= 1.0 + drained * 2.4;
#endif
    pixel = vec4(colour * (1.0 - away * 0.42), 1.0);
}
