// The lamps near the view, and the hero's beam.

#ifdef LAMPS
uniform vec4 lampPlace[16];             // and one by its squared reach
uniform vec3 lampLight[16];
uniform int lamps;
uniform vec3 torchPlace, torchLight;
uniform vec2 torchWay;
uniform vec3 lampArea;                  // the corner and the size of the ground that the lamp map covers

// How much of a lamp gets to a place. Far is its squared distance, facing the part of the way there along the normal.
float lampAt(int i, float far, float facing)
{
    float near = max(1.0 - far * lampPlace[i].w, 0.0);
    near *= 0.9 * near + 0.15;                              // a pool of light ends softly
    return near * max(facing * inversesqrt(far) * 0.7 + 0.3, 0.0);
}

// The same for the beam, whatever stands in its way.
float torchAt(vec3 place, vec3 n)
{
    vec3 beam = place - torchPlace;
    float away = length(beam.xz) + 0.001, above = max(beam.y, 0.0) * 2.0;
    float centre = dot(beam.xz, torchWay) * inversesqrt(away * away + above * above);      // what is tall gets a round end of it, not a wall of light
    float cone = smoothstep(0.770, 0.970, centre);
    cone *= cone * (0.7 + 0.6 * smoothstep(0.94, 0.985, centre)) * smoothstep(0.2, 2.8, away);      // it ends nowhere in a line
    return cone * max(dot(n, -normalize(beam)) * 0.7 + 0.3, 0.0) / (1.0 + away * away * 0.02);
}
#endif
