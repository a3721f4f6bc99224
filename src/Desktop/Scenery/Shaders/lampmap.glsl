// All lamplight on level ground, seen from above. It is kept as the square root of a twelfth, which fits into bytes.

in vec2 uv;
out vec4 pixel;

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
    for (int i = -3; i <= 3; i++)       // what stands in the beam has a shadow that gets softer on its way
    {
        float reach = textureLod(torchReach, vec2(aside * 0.8 + 0.5 + float(i) * 0.022, 0.5), 0.0).r * 16.0;
        open += clamp((reach - far) * 4.0, 0.0, 1.0) / 7.0;
    }
    light += torchLight * (torchAt(place, up) * open);
    pixel = vec4(sqrt(light / 12.0), 1.0);
}
