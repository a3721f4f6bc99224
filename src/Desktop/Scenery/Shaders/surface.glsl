// Props and creatures.

in vec3 lampShared;
flat in vec4 signal;
#ifdef OPENED
uniform vec3 eye;
uniform vec4 openings[7];               // whoever is to be seen through it, and how many metres round him
uniform int watched;
#ifdef GLASS
uniform bool isEdge;                    // only the edge of its opening is drawn, of what is solid all round it
uniform float opened;                   // how far something has opened that is seen through besides
#endif
const float Band = 0.22;                // metres in which that edge dissolves
const float OverTheGround = 0.8;        // metres from a little above somebody's feet to the middle of his opening

// Metres to the edge of the opening, below 0 within. Only what is nearer than whoever it hides is cut, and higher than his feet: nothing else can hide him,
// and the ground on which he stands stays. He may stand before the wall of a house whose awning hides his hat.
float toEdge(float opened)
{
    float nearest = 1000.0, behind = signal.w > 0.9 ? 0.35 : -0.1;
    for (int i = 0; i < watched; i++)
    {
        vec3 one = openings[i].xyz, way = one - eye, to = world - eye;
        float away = length(to * (dot(way, way) / max(dot(to, way), 0.01)) - way) - openings[i].w * opened;
        if (world.y > one.y - OverTheGround && dot(world.xz - one.xz, normalize(one.xz - eye.xz)) < behind) nearest = min(nearest, away);
    }
    return nearest;
}
#endif
#ifdef MARK
uniform vec3 feet;                      // of the hero, round which a warning goes pale
const float Pale = 0.6;
#endif
out vec4 pixel;

void main()
{
#if defined(OPENED) && !defined(GLASS)
    if (toEdge(signal.z) < Band) discard;
#endif
#if defined(OPENED) && defined(GLASS)
    float edge = isEdge ? toEdge(signal.z) / Band : 0.5;
    if (edge <= 0.0 || edge >= 1.0) discard;
#endif
    float open = sunshine();
#if defined(GLASS) && defined(LEAFY)
    open = mix(open, 0.7, signal.z);    // nor do its own shadows lie on a crown of which little is left
#endif
    vec3 c = mix(shaded, sunlit, open);
    vec3 lampShare = lampShared;
#ifdef GLASS
    float left = 1.0 - signal.z;
#ifdef OPENED
    if (!isEdge && opened > 0.0) left *= smoothstep(0.0, Band, toEdge(opened));
#endif
#ifdef MARK
    left *= 1.0 - Pale * signal.w * smoothstep(1.0, 0.5, distance(world.xz, feet.xz));
#endif
#ifdef OPENED
    if (isEdge) left = smoothstep(0.0, 1.0, edge);
#endif
#endif
#ifdef LAMPS
    vec3 lamp = lamplight();
    lamp /= max(0.36 * max(lamp.r, max(lamp.g, lamp.b)) + 0.4, 1.0);      // several at once bleach neither a face nor a room
#ifndef CREATURE
    lamp *= max(open, 0.5);             // a floor has the shadows that the ground has
#endif
    c = filmed(c + lampShare * lamp);
#endif
#ifdef GLASS
    pixel = vec4(c, left);
#else
    pixel = vec4(c, 1.0 - signal.y);    // the outline: see OutlineCode.cs
#endif
}
