// Paints a cell of the ground: soft regions from a map, cut into crisp patches by noise.
// This runs once for each cell that comes into sight, so it may be as rich as we like.

in vec2 uv;
out vec4 pixel;

uniform sampler2D regions;              // bare earth; sand (1) to woodland floor (0); tone of the grass; openness to the sky
uniform sampler2D covers;               // gravel, mud, paving, moss
uniform sampler2D noise;
uniform vec3 cell;                      // corner and size, on the turned grid of the picture
uniform float landSize;
uniform vec3 grassDry, grass, grassLush, wood, earth, trodden, sand, rock, moss, mud, paving, water;
uniform int pavingStyle;                // slabs, cobbles, asphalt
uniform float section;                  // around a cave: metres of rock that are shown cut open

float cut(float from, float to, float x) { return clamp((x - from) / (to - from), 0.0, 1.0); }

// Stones of about one unit: x is the distance from the nearest joint, y a random number for each stone, z the side that catches the light.
vec3 stones(vec2 p)
{
    vec3 nearest = vec3(9.0, 0.0, 0.0);
    float second = 9.0;
    for (int i = 0; i < 4; i++)
    {
        vec2 cell = floor(p - 0.5) + vec2(i & 1, i >> 1);
        vec2 dice = fract(sin(vec2(dot(cell, vec2(12.9, 7.8)), dot(cell, vec2(3.9, 11.1)))) * 437.5), to = cell + 0.25 + dice * 0.5 - p;
        float far = length(to);
        second = min(second, max(far, nearest.x));
        if (far < nearest.x) nearest = vec3(far, dice.x, to.x);
    }
    return vec3(second - nearest.x, nearest.yz);
}

// What grows beside it comes in through the joints: towards the rim they widen, until only the middles of some stones are left.
vec3 paved(vec3 beside, float inside, vec2 at, vec4 fine, vec4 broad)
{
    float crack = cut(0.018, 0.006, stones(at * 0.36 + (fine.rg - 0.5) * 0.22).x) * cut(0.52, 0.57, broad.r);      // it breaks along a few joints
    vec3 c = paving * (0.94 + 0.10 * cut(0.48, 0.52, broad.r + fine.r * 0.2 - 0.1)) * (1.0 - 0.3 * crack);
    if (pavingStyle == 2) return mix(beside, mix(paving * 0.5 + 0.34, c * (0.96 + 0.08 * fine.b), cut(0.70, 0.74, inside)), cut(0.48, 0.52, inside));
    vec2 slab = at / 1.5, joint = 0.5 - abs(fract(slab) - 0.5);
    vec3 stone = pavingStyle == 1 ? stones(at * 2.6) : vec3(min(joint.x, joint.y) * 5.0, fract(sin(dot(floor(slab), vec2(12.9, 7.8))) * 437.5), 0.0);
    float rim = max(0.94 - inside - (fine.g - 0.5) * 0.5, 0.0) * 2.0, gap = rim * (0.4 + 0.7 * stone.y) * (pavingStyle == 1 ? 0.5 : 1.5);
    vec3 between = mix(mix(paving, moss, cut(0.45, 0.6, fine.r)) * 0.66, beside, cut(0.1, 0.4, rim));
    // Where most feet go, cobbles are worn even and their joints are full of dust: calm ground between the patches in which each stone shows.
    float calm = pavingStyle == 1 ? 0.8 * cut(0.58, 0.47, broad.g + (fine.g - 0.5) * 0.1) : 0.0;
    between = mix(between, c * 0.88, calm * cut(0.3, 0.1, rim));
    vec3 tone = vec3(0.84 + 0.22 * stone.y + 0.12 * stone.z);
    if (pavingStyle == 1)
    {
        // No two cobbles came from one quarry. Those that are walked on are lighter, and all darken towards the gutter along the edge.
        tone = (0.74 + 0.30 * stone.y + 0.14 * stone.z) * (1.0 + (fract(stone.y * 7.0) - 0.5) * vec3(0.10, 0.0, -0.12));
        tone = mix(tone, vec3(0.98), calm * 0.8) * (1.0 - 0.22 * cut(0.97, 0.7, inside));
    }
    return mix(between, c * tone, cut(0.05, 0.11, stone.x - gap) * cut(0.2, 0.3, inside));
}

vec2 dice(vec2 at) { return fract(sin(vec2(dot(at, vec2(12.9, 7.8)), dot(at, vec2(3.9, 11.1)))) * 437.5); }

// Solid rock around a cave: large calm blocks, in layers that follow its walls, with a pale edge where it was cut.
vec3 bedrock(vec2 at, vec4 fine, vec4 broad, float depth)
{
    vec3 block = stones(at * 0.42 + (fine.rg - 0.5) * 0.3);
    vec3 c = rock * (0.74 + 0.10 * block.y + 0.14 * block.z) * (0.95 + 0.1 * fine.a);
    float layer = depth * 0.8 + (broad.r - 0.5) * 2.0 + (fine.r - 0.5) * 0.15, seam = abs(fract(layer) - 0.5);
    c *= 0.86 + 0.28 * fract(floor(layer) * 0.618);
    c *= 1.0 - 0.25 * cut(0.06, 0.02, seam);
    return c * (1.0 - 0.25 * cut(0.07, 0.03, block.x)) * (1.0 + 0.3 * cut(0.9, 0.4, depth));
}

// Wide trodden ground: drier and damper patches, and the scuffs of those who turned there.
vec3 worn(vec3 path, vec2 at, vec4 fine, vec4 broad)
{
    path *= mix(0.90, 1.02, cut(0.47, 0.50, broad.r + (fine.g - 0.5) * 0.2)) * (0.96 + 0.08 * fine.a);
    vec2 spot = floor(at / 0.62), chance = dice(spot), q = at - (spot + 0.3 + 0.4 * chance) * 0.62;
    float turn = broad.g * 9.0 + chance.x;
    q = vec2(q.x * cos(turn) - q.y * sin(turn), q.x * sin(turn) + q.y * cos(turn));
    float scuff = length(q * vec2(1.0, 2.6)), rim = length((q - vec2(0.0, 0.025)) * vec2(1.0, 2.6));
    float some = step(chance.y, 0.42) * cut(0.42, 0.52, broad.b);
    return path * (1.0 + some * (0.10 * cut(0.17, 0.14, rim) - 0.22 * cut(0.15, 0.12, scuff)));
}

void main()
{
    vec2 p = cell.xy + uv * cell.z, at = vec2(p.x + p.y, p.x - p.y) * 0.70710678;
    vec4 region = texture(regions, at / landSize + 0.5);
    vec4 fine = texture(noise, at * 0.17), broad = texture(noise, at * 0.05);
    vec4 cover = texture(covers, at / landSize + 0.5);
    float ragged = fine.r - 0.5;

    // Grass in three tones, the middle one everywhere; on top painted blades, thicker tufts in drifts, and specks of flowers.
    float tone = region.b + ragged * 0.16;
    vec3 c = mix(grass, grassLush, cut(0.60, 0.63, tone));
    c = mix(c, grassDry, cut(0.33, 0.30, tone));
    float drift = cut(0.52, 0.66, broad.r + ragged * 0.3), tuft = texture(noise, at * 0.11 + vec2(0.37, 0.61)).a;
    c *= (0.80 + 0.40 * fine.a) * (0.95 + 0.10 * broad.g) * mix(1.0, 0.62 + 0.66 * tuft, drift);
    float petals = cut(0.90, 0.96, texture(noise, at * 0.31 + vec2(0.13)).b) * cut(0.86, 0.93, texture(noise, at * 0.07 + vec2(0.5)).r);
    c = mix(c, mix(vec3(0.95, 0.90, 0.76), vec3(0.93, 0.76, 0.30), step(0.5, broad.g)), petals * 0.9 * step(grass.b * 1.1, grass.g));

    // Leaf litter under trees, with lighter leaves strewn on it.
    vec3 litter = wood * (0.86 + 0.28 * fine.a) * (0.92 + 0.14 * cut(0.45, 0.50, broad.r + ragged * 0.2));
    litter = mix(litter, wood * vec3(1.36, 1.18, 0.92), cut(0.60, 0.68, texture(noise, at * 0.29).b) * cut(0.35, 0.6, broad.g));
    c = mix(c * (1.0 - 0.16 * cut(0.42, 0.30, region.g + ragged * 0.25)), litter, cut(0.30, 0.26, region.g + ragged * 0.25));

    // Bare rock in plates, with grit between them.
    if (cover.r > 0.1)
    {
        vec3 plate = stones(at * 0.62 + fine.rg * 0.5), grit = stones(at * 4.2);
        vec3 ground = mix(rock * 0.8, rock * (0.8 + 0.26 * grit.y + 0.3 * grit.z), cut(0.14, 0.24, grit.x) * step(0.45, grit.y));
        ground = mix(ground, rock * (0.90 + 0.12 * plate.y + 0.06 * plate.z), cut(0.06, 0.09, plate.x - cut(0.5, 0.35, broad.r) * 0.6));
        c = mix(c, ground, cut(0.46, 0.50, cover.r + ragged * 0.7));
    }

    // Cushions of moss, darker at their rim.
    float mossy = cover.a + ragged * 0.7;
    c = mix(c, moss * (0.84 + 0.16 * cut(0.5, 0.7, mossy) + 0.14 * cut(0.5, 0.6, fine.g) + 0.14 * (tuft - 0.5)), cut(0.46, 0.50, mossy));

    // Paths: a dark rim of grass, an edge of earth, a lighter trodden middle, pebbles with a lit side.
    float bare = region.r + ragged * 0.36;
    c *= 1.0 - 0.20 * cut(0.26, 0.46, bare);
    vec3 path = mix(earth, trodden, cut(0.70, 0.74, bare + (fine.g - 0.5) * 0.3));
    float pebble = cut(0.74, 0.80, fine.b), lit = cut(0.74, 0.80, texture(noise, at * 0.17 + vec2(0.004, -0.004)).b);
    path *= 1.0 - 0.24 * pebble + 0.20 * min(pebble, lit);
    if (bare > 0.74) path = worn(path, at, fine, broad);
    float soft = max(0.015, 1.5 * fwidth(bare));        // over some texels, or its edge would be little stairs near the lens
    c = mix(c, path, cut(0.475 - soft, 0.475 + soft, bare));

    // Sand, in faint ripples, with shells. The wind has laid drifts of dry sand over the damp.
    float ripple = fract(dot(at, vec2(0.9, 1.4)) + fine.g * 1.6), drifts = broad.r + ragged * 0.22;
    vec3 beach = sand * (0.97 + 0.04 * cut(0.50, 0.56, ripple) + 0.07 * cut(0.80, 0.84, fine.b));
    beach *= mix(vec3(0.87, 0.86, 0.87), vec3(1.0), 0.5 * cut(0.42, 0.45, drifts) + 0.5 * cut(0.50, 0.54, drifts));
    c = mix(c, beach, cut(0.70, 0.73, region.g + ragged * 0.2));

    // Mud, with puddles where it is deepest.
    float muddy = cover.g + ragged * 0.6, puddle = min(muddy - 0.35, 0.62) + (broad.g - 0.5) * 0.9 + ragged * 0.12;
    c = mix(c, mud * (1.08 - 0.18 * cut(0.5, 0.66, puddle) + 0.12 * cut(0.52, 0.56, fine.g)), cut(0.44, 0.50, muddy));
    float wet = min(puddle, muddy + 0.05), glint = cut(0.70, 0.74, texture(noise, p * vec2(0.03, 0.33)).g) * cut(0.72, 0.76, wet);
    vec3 pool = mix(mud * 0.8, water, 0.42 + 0.3 * cut(0.70, 0.80, wet)) + 0.10 * glint + 0.09 * cut(0.715, 0.70, wet);
    c = mix(c, pool, cut(0.69, 0.70, wet));

    // Paving. Beside asphalt lies a kerb.
    if (cover.b > 0.1) c = paved(c * (1.0 - 0.25 * cut(0.2, 0.48, cover.b)), cover.b, at, fine, broad);

    // Gentle swells that are only painted: level ground is lit as if it rolled a little.
    float swell = texture(noise, at * 0.021).r - texture(noise, at * 0.021 + vec2(-0.012, 0.004)).r;
    c *= 1.0 + clamp(swell * 1.3, -0.09, 0.08) * (1.0 - cover.b);

    // Under trees and for some way round them the light comes through leaves, in flecks.
    float leafy = section > 0.0 ? 0.0 : cut(0.56, 0.30, region.g) * (1.0 - cover.b);
    float flecks = cut(0.50, 0.56, texture(noise, at * 0.085 + vec2(0.21, 0.4)).r + ragged * 0.22);
    c *= 1.0 + leafy * mix(-0.17, 0.13, flecks);

    // A cave lies in solid rock, which its light touches for some metres before all is dark.
    float open = region.a;
    if (section > 0.0)
    {
        float depth = region.b * section, solid = cut(0.02, 0.14, depth);
        c = mix(c, bedrock(at, fine, broad, depth), solid);
        open = mix(open, 1.25 * exp(-0.5 * depth), solid);     // a few steps in it is dark, or it would pass for a plain
    }

    // Where rain gathers: in hollows of trodden earth and mud, less in grass and over rock, and never in sand.
    vec2 spot = at * 0.17 + vec2(0.7, 0.15), near = vec2(0.035, 0.0);      // water evens out all that is small
    float even = (texture(noise, spot + near.xy).r + texture(noise, spot - near.xy).r + texture(noise, spot + near.yx).r + texture(noise, spot - near.yx).r) / 4.0;
    float dips = 0.7 * even + 0.3 * broad.r;
    float firm = max(cut(0.55, 1.0, region.r), max(cut(0.46, 0.5, muddy), cut(0.5, 0.6, cover.r)));
    float hollow = cut(0.54, 0.78, dips) - 0.55 * (1.0 - firm) - cut(0.6, 0.75, region.g) - 0.42 * cover.r;
    hollow = max(hollow, cut(0.58, 0.78, wet));         // a pool that never dries takes in what lies round it
    // Paving is laid to drain: water stands all over it, too thin for a pool. That is what 0 says, so nothing passes for paving between dry land and a pool.
    float road = cut(0.5, 0.66, pavingStyle == 2 ? cover.b - 0.14 : cover.b);
    hollow = max(hollow * (1.0 - road), 0.15 - 0.15 * road);

    // What is kept is a square root, as colours of models are; the shade of things that stand here is part of it.
    pixel = vec4(c * sqrt(mix(vec3(0.26, 0.24, 0.34), vec3(1.0), open)), clamp(hollow, 0.0, 1.0));
}
