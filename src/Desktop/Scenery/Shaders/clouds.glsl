// Places smoke, dust, steam and gas. Each corner takes the light of where it is: a fire lights the smoke over it from below.

layout(location = 0) in vec3 place;
layout(location = 1) in vec4 shape;     // the corner (x, y); how much of it has thinned away; in which of many forms; below 0 if it gives light
layout(location = 2) in vec4 paint;     // rgb, and how much it hides

uniform mat4 camera;

out vec4 billow;                        // corner, thinned, form
out vec4 colour;

void main()
{
    vec3 light = torchLight * torchAt(place, normalize(torchPlace - place));
    for (int i = 0; i < lamps; i++)
    {
        vec3 way = lampPlace[i].xyz - place;
        float far = dot(way, way) + 0.01;
        light += lampLight[i] * lampAt(i, far, 0.5 * sqrt(far));
    }
    light /= max(0.4 + 0.4 * max(light.r, light.g), 1.0);       // right over a flame it keeps its colour
    light += mix(earthLight, skyLight, shape.y * 0.3 + 0.7) + sunLight * (0.45 + 0.2 * shape.y);
    vec3 lit = film(paint.rgb * paint.rgb * light, vec3(0.0), 0.0);
    colour = vec4(shape.w < 0.0 ? paint.rgb : lit, paint.a);
    billow = vec4(shape.xyz, abs(shape.w));
    gl_Position = camera * vec4(place, 1.0);
}
