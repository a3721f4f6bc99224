// A billow cut from facets, as all else is. As it thins it shrinks, each facet at a pace of its own.

in vec4 billow;                         // from (-1, -1) to (1, 1); how much of its life has passed; in which of many forms
in vec4 colour;
out vec4 pixel;

// The way that each facet looks. The last ones are its sides.
const int Facets = 13;
const vec3 facets[Facets] = vec3[](vec3(0.10, 0.16, 0.98),
    vec3(0.66, 0.18, 0.73), vec3(0.10, 0.72, 0.69), vec3(-0.62, 0.34, 0.71), vec3(-0.44, -0.55, 0.71), vec3(0.34, -0.60, 0.72),
    vec3(0.97, 0.05, 0.24), vec3(0.60, 0.77, 0.22), vec3(-0.22, 0.95, 0.22), vec3(-0.88, 0.41, 0.24), vec3(-0.85, -0.47, 0.24),
    vec3(-0.10, -0.97, 0.22), vec3(0.70, -0.68, 0.22));

void main()
{
    if (dot(billow.xy, billow.xy) > 0.78)       // beyond all corners
    {
        pixel = vec4(0.0);
        return;
    }
    float turn = billow.w * 6.2832 * 5.0, sine = sin(turn), cosine = cos(turn), nearest = 10.0;
    vec2 at = vec2(cosine * billow.x - sine * billow.y, sine * billow.x + cosine * billow.y);
    vec3 front = facets[0];
    for (int i = 0; i < Facets; i++)
    {
        float own = fract(billow.w * 17.0 + float(i) * 0.618);
        float away = 0.66 + 0.14 * own - (0.16 + 0.3 * own) * billow.z * billow.z;
        float depth = (away - dot(facets[i].xy, at)) / facets[i].z;
        if (depth >= nearest) continue;
        nearest = depth;
        front = facets[i];
    }
    float lit = dot(front, vec3(-0.3 * cosine - 0.85 * sine, 0.85 * cosine - 0.3 * sine, 0.4));    // from above, and a little from the left
    pixel = vec4(colour.rgb * (0.9 + 0.24 * lit), colour.a * smoothstep(0.0, 0.6, nearest) * (1.0 - smoothstep(0.6, 1.0, billow.z)));
}
