// Paints a cell of the ground: soft regions from a map, cut into crisp patches by noise.
// This runs once for each cell that comes into sight, so it may be as rich as we like.

in vec2 uv;
out vec4 pixel;

uniform sampler2D regions;              // bare earth; sand (1) to woodland floor (0); tone of the grass; openness to the sky
uniform sampler2D noise;
uniform vec3 cell;                      // corner and size, on the turned grid of the picture
uniform float landSize;
uniform vec3 grassDry, grass, grassLush, wood, earth, trodden, sand;

float cut(float from, float to, float x) { return clamp((x - from) / (to - from), 0.0, 1.0); }

void main()
{
    vec2 p = cell.xy + uv * cell.z, at = vec2(p.x + p.y, p.x - p.y) * 0.70710678;
    vec4 region = texture(regions, at / landSize + 0.5);
    vec4 fine = texture(noise, at * 0.17), broad = texture(noise, at * 0.05);
    float ragged = fine.r - 0.5;

    // Grass in three tones, the middle one everywhere; on top painted blades, thicker tufts in drifts, and specks of flowers.
    float tone = region.b + ragged * 0.16;
    vec3 c = mix(grass, grassLush, cut(0.60, 0.63, tone));
    c = mix(c, grassDry, cut(0.33, 0.30, tone));
    float drift = cut(0.52, 0.66, broad.r + ragged * 0.3), tuft = texture(noise, at * 0.11 + vec2(0.37, 0.61)).a;
    c *= (0.80 + 0.40 * fine.a) * (0.95 + 0.10 * broad.g) * mix(1.0, 0.62 + 0.66 * tuft, drift);
    float petals = cut(0.90, 0.96, texture(noise, at * 0.31 + vec2(0.13)).b) * cut(0.86, 0.93, texture(noise, at * 0.07 + vec2(0.5)).r);
    c = mix(c, mix(vec3(0.95, 0.90, 0.76), vec3(0.93, 0.76, 0.30), step(0.5, broad.g)), petals * 0.9);

    // Leaf litter under trees, with lighter leaves strewn on it.
    vec3 litter = wood * (0.95 + 0.16 * cut(0.55, 0.65, fine.b)) * (0.92 + 0.16 * cut(0.45, 0.50, broad.r + ragged * 0.2));
    c = mix(c, litter, cut(0.30, 0.26, region.g + ragged * 0.25));

    // Paths: a dark rim of grass, an edge of earth, a lighter trodden middle, pebbles with a lit side.
    float bare = region.r + ragged * 0.36;
    c *= 1.0 - 0.20 * cut(0.26, 0.46, bare);
    vec3 path = mix(earth, trodden, cut(0.70, 0.74, bare + (fine.g - 0.5) * 0.3));
    float pebble = cut(0.74, 0.80, fine.b), lit = cut(0.74, 0.80, texture(noise, at * 0.17 + vec2(0.004, -0.004)).b);
    path *= 1.0 - 0.24 * pebble + 0.20 * min(pebble, lit);
    c = mix(c, path, cut(0.46, 0.49, bare));

    // Sand, in faint ripples, with shells.
    float ripple = fract(dot(at, vec2(0.9, 1.4)) + fine.g * 1.6);
    vec3 beach = sand * (0.97 + 0.04 * cut(0.50, 0.56, ripple) + 0.07 * cut(0.80, 0.84, fine.b));
    c = mix(c, beach, cut(0.70, 0.73, region.g + ragged * 0.2));

    // What is kept is a square root, as colours of models are; the shade of things that stand here is part of it.
    pixel = vec4(c * sqrt(mix(vec3(0.26, 0.24, 0.34), vec3(1.0), region.a)), 1.0);
}
