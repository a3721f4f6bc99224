// All lamplight on level ground, seen from above. It is kept as the square root of a twelfth, which fits into bytes.

in vec2 uv;
out vec4 pixel;

uniform vec2 away;                      // over the ground, from the camera: as far as its look sinks by one metre
uniform int firstMirrored;              // the hero's faint light is no lamp, nor is his glow
uniform sampler2D torchReach;           // from left to right across the beam: how far it gets, in parts of 16 metres

void main()
{
    vec2 at = lampArea.xy + uv * lampArea.z, beam = at - torchPlace.xz;
    vec3 place = vec3(at.x, 0.0, at.y), up = vec3(0.0, 1.0, 0.0), light = vec3(0.0);
    for (int i = 0; i < lamps; i++)
    {
        vec3 way = lampPlace[i].xyz - place;
        light += lampLight[i] * lampAt(i, dot(way, way), way.y);
    }
    float aside = dot(beam, vec2(torchWay.y, -torchWay.x)) / max(dot(beam, torchWay), 0.01);
    float far = length(beam), open = 0.0;
    for (int i = -4; i <= 4; i++)       // what stands in the beam has a shadow, but with no edge on a cliff
    {
        float reach = textureLod(torchReach, vec2(aside * 0.6 + 0.5 + float(i) / 32.0, 0.5), 0.0).r * 16.0;
        open += clamp((reach - far) * 4.0, 0.0, 1.0) / 9.0;
    }
    light += torchLight * (torchAt(place, up) * open);
    light /= max(0.4 + 0.2 * max(light.r, max(light.g, light.b)), 1.0);     // several at once bleach no ground
    // Wet ground mirrors a lamp between its foot and the camera, drawn long.
    float drawn = 0.0, sinks = length(away);
    for (int i = firstMirrored; i < lamps; i++)
    {
        vec2 off = lampPlace[i].xz - at;
        float along = dot(off, away) / (sinks * sinks * lampPlace[i].y), aside = dot(off, vec2(away.y, -away.x)) / sinks;
        float reach = smoothstep(0.1, 0.9, along) * (1.0 - smoothstep(1.1, 2.6, along));
        reach *= clamp(3.0 - 3.0 * dot(off, off) * lampPlace[i].w, 0.0, 1.0);
        drawn += clamp(max(lampLight[i].r, max(lampLight[i].g, lampLight[i].b)) - 1.0, 0.0, 1.0) * reach * exp(-aside * aside * 7.0);
    }
    pixel = vec4(sqrt(light / 12.0), min(drawn, 1.0));
}
