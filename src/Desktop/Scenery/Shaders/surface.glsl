// Props and creatures.

in vec3 lampShare;
flat in vec4 signal;
#if defined(GLASS) && defined(PLACED)
uniform vec3 eye;
uniform vec3 watched[6];                // whoever is to be seen through it
uniform int watchers;
uniform vec2 opening;                   // so many metres round him it is clear, and from so many it is as it was
uniform float rim;                      // how much is left of it there
#ifndef LEAFY
uniform float knees;                    // what is lower hides nobody, and stays while the rest makes way
uniform float back;                     // and so does what is so many metres farther from the camera than he
uniform int part;                       // 1: only that is drawn
in vec3 bare, bareShare;

float behind(vec3 one)
{
    return smoothstep(back - 0.3, back + 0.1, dot(world.xz - one.xz, normalize(one.xz - eye.xz)));
}
#endif

// How much of it stays because it hides nobody: 0 right before somebody, 1 away from everybody.
float beside()
{
    float stays = 1.0;
    for (int i = 0; i < watchers; i++)
    {
        vec3 way = watched[i] - eye, to = world - eye;
        float away = length(to * (dot(way, way) / max(dot(to, way), 0.01)) - way);
        float one = smoothstep(opening.x, opening.y, away);
#ifndef LEAFY
        one = max(one, behind(watched[i]));
#endif
        stays = min(stays, one);
    }
    return stays;
}
#endif
out vec4 pixel;

void main()
{
#if defined(GLASS) && defined(PLACED) && !defined(LEAFY)
    if (part == 1 && behind(watched[0]) < 1.0) discard;
#endif
    vec3 c = mix(shaded, sunlit, sunshine());
#ifdef GLASS
    float left = 1.0 - signal.z;
    vec3 share = lampShare;
#ifdef PLACED
    if (signal.w > 0.0)
    {
        float stays = beside();
#ifndef LEAFY
        stays = max(stays, 1.0 - smoothstep(knees, knees + 0.3, world.y));
        // Nobody reads what he looks through: its form stays, its writing doesn't.
        float blank = (1.0 - stays) * step(signal.w, 0.9) * smoothstep(0.0, 0.6, signal.z);
        c = mix(c, bare, blank);
        share = mix(share, bareShare, blank);
#endif
        left = mix(left, max(left, rim), stays);
    }
#endif
#else
#define share lampShare
#endif
#ifdef LAMPS
    vec3 lamp = lamplight();
    lamp /= max(0.36 * max(lamp.r, max(lamp.g, lamp.b)) + 0.4, 1.0);      // several at once bleach neither a face nor a room
    c = filmed(c + share * lamp);
#endif
#ifdef GLASS
    pixel = vec4(c, left);
#else
    pixel = vec4(c, 1.0 - signal.y);    // the outline: see OutlineCode.cs
#endif
}
