// Places a corner in the world. PLACED: one of many instances; without it, the mesh is where it was built.

layout(location = 0) in vec3 place;
layout(location = 1) in vec4 facing;
layout(location = 2) in vec4 paint;     // rgb, and how much it glows
layout(location = 3) in vec4 traits;    // flash, sway, mark, fade
#ifdef PLACED
layout(location = 4) in vec4 rowX;
layout(location = 5) in vec4 rowY;
layout(location = 6) in vec4 rowZ;
layout(location = 7) in vec4 extra;     // flash, mark, fade
layout(location = 8) in vec4 tint;
#endif

uniform mat4 camera;
uniform vec3 eye;
uniform float thickness;                // of the fog
uniform float time;
uniform float wind;

out vec3 world;
out vec3 normal;
out vec4 colour;
out vec2 air;                           // how much fog lies before it, and how much sun the clouds let through
flat out vec3 signal;                   // flash, mark, fade

void main()
{
    vec4 p = vec4(place, 1.0);
    colour = vec4(paint.rgb * paint.rgb, paint.a);
#ifdef PLACED
    world = vec3(dot(rowX, p), dot(rowY, p), dot(rowZ, p));
    normal = vec3(dot(rowX.xyz, facing.xyz), dot(rowY.xyz, facing.xyz), dot(rowZ.xyz, facing.xyz));
    colour.rgb *= tint.rgb;
    signal = extra.xyz;
#else
    world = place;
    normal = facing.xyz;
    signal = traits.xzw;
#endif
    float gust = sin(time * 1.3 + world.x * 0.35 + world.z * 0.2) + 0.5 * sin(time * 3.1 + world.x * 1.3);
    world.xz += vec2(0.8, 0.5) * gust * wind * traits.y;
    gl_Position = camera * vec4(world, 1.0);

    float far = max(length(world - eye) - 14.0, 0.0);
    float drift = sin(world.x * 0.21 + time * 0.10) * sin(world.z * 0.17 - time * 0.07);
    air.x = 1.0 - exp(-thickness * far * (1.0 + 0.5 * drift) * (1.0 - clamp(world.y * 0.12, 0.0, 0.8)));
    float cloud = sin(world.x * 0.071 + time * 0.05) + sin(world.z * 0.093 + world.x * 0.04 + time * 0.04);
    air.y = 0.62 + 0.38 * smoothstep(-1.1, -0.3, cloud);
}
