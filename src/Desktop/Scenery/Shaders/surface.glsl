// Props and creatures.

in vec3 lampShare;
flat in vec4 signal;
#if defined(GLASS) && defined(PLACED) && !defined(LEAFY)
uniform float knees;                    // what is lower hides nobody, and stays while the rest makes way
#endif
out vec4 pixel;

void main()
{
    vec3 c = mix(shaded, sunlit, sunshine());
#ifdef GLASS
    float left = 1.0 - signal.z;
#if defined(PLACED) && !defined(LEAFY)
    if (signal.w > 0.0) left = mix(1.0, left, smoothstep(knees, knees + 0.3, world.y));
#endif
#endif
#ifdef LAMPS
    vec3 lamp = lamplight();
    lamp /= max(0.36 * max(lamp.r, max(lamp.g, lamp.b)) + 0.4, 1.0);      // several at once bleach neither a face nor a room
    c = filmed(c + lampShare * lamp);
#endif
#ifdef GLASS
    pixel = vec4(c, left);
#else
    pixel = vec4(c, 1.0 - signal.y);    // the outline: see OutlineCode.cs
#endif
}
