// Places a vertex in the world. PLACED: one of many instances. CREATURE: skinned already. Otherwise it is a chunk of the terrain.

layout(location = 0) in vec3 place;
layout(location = 1) in vec4 facing;
layout(location = 2) in vec4 paint;     // rgb, and how much it glows
layout(location = 3) in vec4 traits;    // flash, sway, outline, fade
#ifdef PLACED
layout(location = 4) in vec4 rowX;
layout(location = 5) in vec4 rowY;
layout(location = 6) in vec4 rowZ;
layout(location = 7) in vec4 extra;     // flash, outline, fade, and 1 if it opens and hides somebody
layout(location = 8) in vec4 tint;      // and 0 for a mark on the ground, 1 for a plant, and between them for any other thing
layout(location = 9) in vec4 weather;   // fog, how much sun that lets through, gust, and how wet it is
#endif

uniform mat4 camera;
uniform vec3 chunk;                     // its corner and size
uniform vec3 chunkAir[4];               // fog, sun and gust at its corners

out vec3 world;
out vec3 normal;
out vec4 colour;
flat out vec4 signal;                   // flash, outline, fade
invariant gl_Position;                  // what is seen through is drawn twice, and has to meet itself

#ifdef LIT
uniform mat4 sunView;
uniform vec3 look;                      // the way the camera looks
uniform float lying;                    // how much of the fog keeps to the ground
uniform float wetness;                  // of what stands in the open, by rain
uniform float cloudDepth;               // how much of the sun clouds take
uniform vec4 cloudWaves;                // see Atmosphere.cs
uniform vec3 gleam;                     // how a wet face lies that mirrors the bright part of the sky

const vec3 edgeAtNight = vec3(0.78, 0.62, 0.44);  // warm against the blue: nobody is a black shape at night
const vec3 herosOwn = vec3(0.62, 0.60, 0.62);   // and the hero is seen best of all
const vec3 others = vec3(0.50, 0.48, 0.45);     // what anybody else gets in rain; a part of it in fog and on clear nights
out vec3 shaded, sunlit, inSunMap, lampShared;
out vec2 inLampMap;
out float fog;

#if defined(GROUND) || defined(LAMPS)
out vec3 veil;                          // the light of the fog
flat out vec3 greys, darkest;
flat out float colourful;
#endif
#ifdef GROUND
uniform vec2 paintedSize;
out vec2 inPaint;
#if defined(WATER) || defined(WET)
uniform float time;
flat out float now;
#endif
#ifdef WATER
uniform vec3 waterColours[3];           // at the shore, in the middle, and in the depth
flat out vec3 shallow, middle, deep, glints;
#endif
#ifdef WET
flat out vec4 mirrored;                 // the light of the sky; and how wet the ground is
uniform float texel;
flat out float pixelSize;               // in parts of the picture's height
#endif
#endif

// The ground gets the light that falls on it. Things get their colour in that light; by day it is finished here, film and all.
void shine(vec2 air, float wet)
{
    vec2 waves = sin(vec2(world.x, world.x * 0.55 + world.z * 1.3) * cloudWaves.x - cloudWaves.yz);
    air.y *= 1.0 - cloudDepth * (1.0 - smoothstep(-0.4, 0.4, waves.x + waves.y - cloudWaves.w));
    float facing = dot(normal, sunWay);
#ifdef LEAFY
    facing = facing * 0.8 + 0.2;        // leaves let some light through
#endif
    vec3 direct = sunLight * (max(facing, 0.0) * air.y);
    sunlit = mix(earthLight, skyLight, normal.y * 0.5 + 0.5) + direct;
    shaded = sunlit - direct * shadowStrength;
#ifdef CREATURE
    vec3 thrownBack = (skyLight + 0.3 * sunLight * air.y) * (0.45 * max(-dot(normal, look), 0.0));  // a face that looks at the camera is never dark
    shaded += thrownBack;
    sunlit += thrownBack * (1.0 - max(facing, 0.0));
#endif
    inSunMap = (sunView * vec4(world + normal * 0.03, 1.0)).xyz * 0.5 + 0.5;
    inSunMap.z = min(inSunMap.z, 1.0);  // what lies beyond the map is in the sun
    fog = min(air.x * (1.0 - lying * clamp(world.y * 0.3 - 0.1, -0.5, 0.8)), 0.95);     // it gathers in hollows
#ifdef LAMPS
    inLampMap = (world.xz - lampArea.xy) / lampArea.z;
#endif

#if defined(GROUND) || defined(LAMPS)
    float clear = exposure * (1.0 - fog);
    veil = fogAt(world) * (exposure * fog);
    colourful = saturation;
    darkest = darks;
    greys = lights - darks + (1.0 - saturation);
#endif
#ifdef GROUND
    inPaint = vec2(world.x + world.z, world.x - world.z) * (0.70710678 / paintedSize);
    shaded *= clear;
    sunlit *= clear;
#ifdef WATER
    shallow = waterColours[0];
    middle = waterColours[1];
    deep = waterColours[2];
    glints = (skyLight * 0.7 + sunLight * 0.25) * exposure;
#endif
#if defined(WATER) || defined(WET)
    now = time;
#endif
#ifdef WET
    mirrored = vec4((skyLight + 0.25 * sunLight) * exposure, wetness);
    pixelSize = texel;
#endif
#else
    float struck = signal.x * (1.6 - 0.6 * signal.x), rim = 1.0 + min(dot(normal, look), 0.0);
    vec3 own = colour.rgb * (colour.a * 2.2), lit = colour.rgb * ((1.0 - colour.a) * (1.0 - 0.4 * struck) * (1.0 - 0.28 * wet));
    // What is wet is darker, and gleams where it throws the bright part of the sky at the camera. Leaves do less, or woods would be grey.
    float gloss = max(dot(normal, gleam), 0.0);
    gloss *= gloss;
    gloss *= gloss;
    gloss *= gloss;
#ifdef LEAFY
    gloss *= gloss * 0.6;
    // By night the sky still lights each twig from behind: a fir is no black shape.
    own += skyLight * (0.08 + 2.4 * colour.rgb) * (clamp(1.2 - 2.2 * skyLight.g, 0.0, 1.0) * rim);
#endif
    own += (skyLight + 0.3 * sunLight) * (0.28 * wet * gloss * gloss * gloss);
#ifdef CREATURE
    float dark = clamp(1.2 - 2.2 * skyLight.g, 0.0, 1.0);
    float outline = rim * rim * rim;
    vec3 edge = edgeAtNight * dark, lent = vec3(0.0), deep = colour.rgb / max(max(colour.r, colour.g), colour.b);
    if (signal.y > 0.372 && signal.y < 0.498)       // the hero: see OutlineCode.cs
    {
        // White light would bleach him. His colours are deepened instead, and his edges have their hue.
        float pale = min(min(colour.r, colour.g), colour.b);        // white cloth needs none, or it would be the brightest spot of the night
        lent = lit * deep * (herosOwn * dark * (1.0 - pale) * (0.3 + 0.7 * max(-dot(normal, look), 0.0)));
        edge *= 0.6 * deep * deep;
    }
    else
    {
        vec3 hue = mix(vec3(1.0), skyLight / max(max(skyLight.r, skyLight.g), skyLight.b), 0.5);     // white light would make a pale cut-out of him
        lent = lit * deep * hue * (others * dark * max(max(wet, 0.7 * lying), 0.5) * (0.3 + 0.7 * max(-dot(normal, look), 0.0)));
        edge *= 0.8 * deep * deep;      // white edges would make chalk of cloth
        outline = rim * rim * (0.85 + 0.8 * max(normal.y, 0.0));     // the dead wear dark things: head and shoulders part them from dark ground
    }
    vec3 skyEdge = skyLight * ((0.1 + 0.6 * colour.rgb) * (1.0 + 1.5 * wet));
    own += skyEdge * (rim * rim * rim);
    own += (colour.rgb + 0.3) * skyLight * (6.0 * fog * lying * rim * rim);     // fog lights whoever stands in it from all sides
    lent += max(edge - skyEdge, 0.0) * (outline * step(0.001, signal.y));       // the dead have no outline, and only their own colours
#endif
    // A blow lights the edges: the body keeps its form and its colours, or it would be a pale ghost.
    float atEdge = rim * rim;
#ifdef CREATURE
    atEdge *= atEdge;
#else
    struck *= min(0.3 + 1.5 * skyLight.g, 1.0);     // by night a wide bed would be a white field
#endif
    own += (colour.rgb * 0.8 + vec3(0.06, 0.03, 0.02) + vec3(4.6, 3.9, 3.0) * atEdge) * struck;
    shaded = own + lit * shaded;
    sunlit = own + lit * sunlit;
#ifdef LAMPS
    // The lamp map holds for level ground. This is how much more or less of it this vertex gets, by its height and its normal.
    vec3 foot = vec3(world.x, 0.0, world.z), up = vec3(0.0, 1.0, 0.0);
    // The light of windows reaches no roof.
    vec2 both = vec2(0.02 * clamp(2.2 - 0.9 * world.y, 0.0, 1.0), 0.02) + torchLight.g * vec2(torchAt(world, normal), torchAt(foot, up));
    for (int i = 0; i < lamps; i++)
    {
        vec3 way = lampPlace[i].xyz - world;
        float level = dot(way.xz, way.xz), high = lampPlace[i].y;
        both += lampLight[i].g * vec2(lampAt(i, level + way.y * way.y, dot(normal, way)), lampAt(i, level + high * high, high));
    }
#ifdef CREATURE
    const float most = 0.7;             // a face by a lamp is still a face
#else
    const float most = 2.5;
#endif
    // Floor and walls throw some light back, so that what is turned away from a lamp isn't black. High up none arrives.
    float bounced = 0.3 * clamp(1.6 - 0.4 * world.y, 0.0, 1.0);
#ifdef CREATURE
    lent /= 1.0 + 2.0 * both.x;         // a lamp shows him already
    shaded += lent;
    sunlit += lent;
#endif
    lampShared = lit * (clamp(both.x / both.y, bounced, most) * (exposure - 0.5 * exposure * fog));     // fog glows in lamplight
    shaded *= clear;
    sunlit *= clear;
#else
#ifdef CREATURE
    shaded += lent;
    sunlit += lent;
#endif
    vec3 mist = fogAt(world);
    shaded = film(shaded, mist, fog);
    sunlit = film(sunlit, mist, fog);
#endif
#endif
}
#endif

void main()
{
    colour = vec4(paint.rgb * paint.rgb, paint.a);
#ifdef CREATURE
    colour.rgb += max(0.05 - max(max(colour.r, colour.g), colour.b), 0.0); // black cloth has folds too
#endif
#ifdef PLACED
    vec4 p = vec4(place, 1.0);
    world = vec3(dot(rowX, p), dot(rowY, p), dot(rowZ, p));
    vec3 upright = facing.xyz / max(rowX.xyz * rowX.xyz + rowY.xyz * rowY.xyz + rowZ.xyz * rowZ.xyz, 0.0001);     // what is pressed flat faces up
    normal = normalize(vec3(dot(rowX.xyz, upright), dot(rowY.xyz, upright), dot(rowZ.xyz, upright)));
    colour.rgb *= tint.rgb;
    signal = extra;
#ifdef GLASS
    // A plant that is seen through is one even shape: it takes the light as if all of it faced the sky, or its leaves would be blades that lie over each other.
    // Any other thing loses some of its colour, or a yellow digger would be a stain over half a fight.
    if (tint.w > 0.5) normal = normalize(mix(normal, vec3(0.0, 1.0, 0.0), signal.z));
    else if (tint.w > 0.0) colour.rgb = mix(colour.rgb, vec3(dot(colour.rgb, vec3(0.3, 0.59, 0.11))), 0.35 * signal.z);
#endif
    vec3 here = weather.xyz;
#else
    world = place;
    normal = facing.xyz;
    signal = vec4(traits.xzw, 0.0);
#ifdef PLAIN
    signal.w = facing.w;
#endif
#if defined(CREATURE) || defined(PLAIN)
    vec3 here = vec3(traits.y, facing.w, 0.0);
#else
    vec2 across = clamp((place.xz - chunk.xy) / chunk.z, 0.0, 1.0);     // the shore of a thing in the water may reach beyond its chunk
    across *= across * (3.0 - 2.0 * across);                            // or fog would have straight edges along the chunks
    vec3 here = mix(mix(chunkAir[0], chunkAir[1], across.x), mix(chunkAir[2], chunkAir[3], across.x), across.y);
#endif
#endif
    world.xz += vec2(0.8, 0.5) * (here.z * traits.y);
#ifdef LIT
#ifdef PLACED
    shine(here.xy, weather.w);
#else
    shine(here.xy, wetness);
#endif
#endif
    gl_Position = camera * vec4(world, 1.0);
#ifdef PLACED
    if (extra.y > 0.0) gl_Position.z -= 0.0001 * gl_Position.w;   // a marked thing wins where it shares a post with its neighbour
#if defined(LIT) && !defined(GLASS) && !defined(OPENED)
    // Of a tree that is seen through, only the trunk is outlined: a line round its crown would be stronger than whoever stands behind it.
    if (extra.z > 0.3 && tint.w > 0.5 && traits.y > 0.0) gl_Position = vec4(2.0, 2.0, 2.0, 1.0);
#endif
#endif
}
