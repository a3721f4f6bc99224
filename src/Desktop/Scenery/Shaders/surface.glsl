// Props and creatures.

in vec3 lampShare;
flat in vec4 signal;
out vec4 pixel;

void main()
{
    vec3 c = mix(shaded, sunlit, sunshine());
#ifdef LAMPS
    c = filmed(c + lampShare * lamplight());
#endif
#ifdef GLASS
    pixel = vec4(c, 1.0 - signal.z);
#else
    pixel = vec4(c, 1.0 - signal.y);    // the outline: see OutlineCode.cs
#endif
}
