// Places a vertex in the world. PLACED: one of many instances. CREATURE: skinned already. Otherwise it is a chunk of the terrain.

layout(location = 0) in vec3 place;
layout(location = 1) in vec4 facing;
layout(location = 2) in vec4 paint;     // rgb, and how much it glows
layout(location = 3) in vec4 traits;    // flash, sway, outline, fade
#ifdef PLACED
layout(location = 4) in vec4 rowX;
layout(location = 5) in vec4 rowY;
layout(location = 6) in vec4 rowZ;
layout(location = 7) in vec4 extra;     // flash, outline, fade, opening
layout(location = 8) in vec4 tint;
layout(location = 9) in vec4 weather;   // fog, sun, gust
#endif

uniform mat4 camera;
uniform vec3 chunk;                     // its corner and size
uniform vec3 chunkAir[4];               // fog, sun and gust at its corners

out vec3 world;
out vec3 normal;
out vec4 colour;
out vec2 air;                           // how much fog lies before it, and how much sun the clouds let through
flat out vec4 signal;                   // flash, outline, fade, opening

void main()
{
    colour = vec4(paint.rgb * paint.rgb, paint.a);
#ifdef PLACED
    vec4 p = vec4(place, 1.0);
    world = vec3(dot(rowX, p), dot(rowY, p), dot(rowZ, p));
    normal = normalize(vec3(dot(rowX.xyz, facing.xyz), dot(rowY.xyz, facing.xyz), dot(rowZ.xyz, facing.xyz)));
    colour.rgb *= tint.rgb;
    signal = extra;
    vec3 here = weather.xyz;
#else
    world = place;
    normal = facing.xyz;
    signal = vec4(traits.xzw, 0.0);
#if defined(CREATURE) || defined(PLAIN)
    vec3 here = vec3(traits.y, facing.w, 0.0);
#else
    vec2 across = (place.xz - chunk.xy) / chunk.z;
    vec3 here = mix(mix(chunkAir[0], chunkAir[1], across.x), mix(chunkAir[2], chunkAir[3], across.x), across.y);
#endif
#endif
    world.xz += vec2(0.8, 0.5) * (here.z * traits.y);
    air = here.xy;
    gl_Position = camera * vec4(world, 1.0);
}
