// The ground as it was painted, in the light of this moment. LEVEL: it is neither steep nor under water. WET: by rain.

in vec2 inPaint;
in vec3 normal;
out vec4 pixel;

uniform sampler2D painted;
uniform vec3 rock;
#ifdef WET
flat in vec4 mirrored;                  // the light of the sky; and how wet the ground is
flat in float pixelSize;
flat in float now;
uniform vec2 paintedSize;               // metres

float cut(float from, float to, float x) { return clamp((x - from) / (to - from), 0.0, 1.0); }

// The ring of a drop: in each cell one after the other, each in a place of its own.
float ring(vec2 at)
{
    vec2 cell = floor(at);
    float dice = fract(sin(dot(cell, vec2(12.9, 7.8))) * 437.5), age = now * 1.3 + dice * 7.0, drop = floor(age);
    age -= drop;
    vec2 middle = cell + 0.35 + 0.3 * fract(vec2(dice * 31.0, dice * 57.0) + drop * vec2(0.37, 0.61));
    return max(1.0 - abs(length(at - middle) - 0.34 * age) * 16.0, 0.0) * (1.0 - age);
}

// How far it lies in a pool, by how deep the hollow is.
float pooled(float hollow) { return smoothstep(-0.04, 0.24, hollow - 1.0 + 0.52 * mirrored.a); }

// In every other cell a short bright stroke, level in the picture, as on the sea. It drifts, has a gap, and fades before either end would leave its pool.
const float GLINTS = 0.45;              // cells in a metre
float glint(vec2 ground)
{
    vec2 at = ground * vec2(GLINTS, 1.5);
    float row = floor(at.y), from = at.x + 0.618 * row + 0.04 * now * (1.0 + fract(0.37 * row)), along = fract(from) - 0.5;
    float dice = fract(sin(floor(from) * 12.9 + row * 7.8) * 437.5), gap = cut(0.06, 0.02, abs(along + 0.5 * dice - 0.35));
    float bright = cut(0.15, 0.07, abs(at.y - row - 0.5) + (2.0 + 4.0 * dice) * along * along + 0.15 * gap);
    if (dice < 0.5 || bright <= 0.0) return 0.0;
    vec2 cell = vec2(0.70710678 / (GLINTS * paintedSize.x), 0.0), middle = inPaint - along * cell;
    return bright * min(pooled(textureLod(painted, middle - 0.25 * cell, 0.0).a), pooled(textureLod(painted, middle + 0.25 * cell, 0.0).a));
}
#endif

void main()
{
    vec4 paint = textureLod(painted, inPaint, 0.0);     // alpha: how deep a hollow; 0: a road
    vec3 c = paint.rgb;
#ifndef LEVEL
    c = mix(c, rock * (0.66 + 0.16 * step(0.5, fract(world.y * 1.4))), clamp(7.0 - normal.y * 10.0, 0.0, 1.0));     // steep: strata
    c *= clamp(1.19 + world.y * 1.6, 0.62, 1.0) * clamp(1.4 + world.y * 0.26, 0.05, 1.0);                           // wet sand, then the depths
#endif
    vec3 light = groundLight();
#ifdef WET
    // Soaked earth is darker and cooler. Through a pool one sees the dark ground below it, and on it a little sky in strokes. It has no rim, and deepens softly.
    float deep = paint.a - 1.0 + 0.52 * mirrored.a, pool = pooled(paint.a), road = cut(0.12, 0.04, paint.a);
    c *= 1.0 - mirrored.a * (vec3(0.33, 0.29, 0.25) + 0.13 * max(smoothstep(-0.12, 0.0, deep), road));
    float rings = clamp(mirrored.a * 40.0 - 39.0, 0.0, 1.0) * ring(world.xz * 1.45);       // drops fall while the ground is soaked through
    // They are the gaps between the clouds, which lie as far off as the sky, so they glide over the ground as one walks.
    vec2 at = gl_FragCoord.xy * pixelSize;
    vec2 wave = abs(fract(at.x * vec2(1.3, 3.1) + at.y * vec2(0.08, 0.05)) * 2.0 - 1.0);
    float film = max(road, pool) * mirrored.a, streak = cut(0.30, 0.80, 0.6 * wave.x + 0.4 * wave.y);
    float ripple = cut(0.2, 0.8, abs(fract(at.y * 40.0 + 1.6 * wave.y + 0.25 * now) * 2.0 - 1.0));
    float gap = (0.20 + 1.1 * streak) * road * mirrored.a * (0.4 + 0.6 * at.y);
    c = c * c * light * (1.0 - 0.6 * pool)
        + mirrored.rgb * mix(vec3(1.0), vec3(0.72, 1.0, 1.1), pool) * ((gap * paint.g * (1.0 - pool) + (0.06 + 0.06 * streak + 0.45 * glint(vec2(world.x + world.z, world.x - world.z)) + 0.30 * rings) * pool) * (1.0 - fog));
#ifdef LAMPS
    // So does grass, a little, where its blades are light: otherwise rain at night would fall on dry land.
    c += mirroredLamp * (max(film * (0.2 + 0.4 * streak + 0.3 * paint.g + pool * (0.25 + 0.3 * ripple) + 0.9 * rings), mirrored.a * 0.5 * paint.g * paint.g) * exposure);
#endif
    pixel = vec4(filmed(c), 1.0);
#else
    pixel = vec4(filmed(c * c * light), 1.0);
#endif
}
