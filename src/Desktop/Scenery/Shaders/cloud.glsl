// A billow cut out of flat tones, as all else is: round bulges with darker hollows between them, lit from above. It breaks up from its edges and its hollows.
// The less it hides, the softer all this is: thin dust is a haze.

in vec4 billow;                         // from (-1, -1) to (1, 1); how much of its life has passed; in which of many forms
in vec4 colour;
out vec4 pixel;

float cut(float height)
{
    float wide = mix(0.35, 0.05, colour.a);
    return smoothstep(-wide, wide, height);
}

void main()
{
    float far = dot(billow.xy, billow.xy);
    if (far > 1.0)
    {
        pixel = vec4(0.0);
        return;
    }
    // Bulges of two sizes, and how steeply they rise towards the light. In each form they lie another way, or they would line up.
    float form = billow.w * 50.0;
    vec2 light = vec2(sin(form), cos(form)), at = mat2(light.y, light.x, -light.x, light.y) * billow.xy * (2.0 - 0.5 * billow.z);
    at += 0.35 * sin(at.yx * 1.7 + form);
    vec4 along = vec4(1.5, -0.9, 2.6, 1.2), across = vec4(0.7, 1.4, -1.3, 2.8);
    vec4 waves = at.x * along + at.y * across + form * vec4(1.0, 1.7, 2.3, 3.1), high = sin(waves), steep = cos(waves) * (along * light.x + across * light.y);
    float bulge = 0.5 + 0.34 * high.x * high.y + 0.16 * high.z * high.w;
    float rise = 0.34 * (steep.x * high.y + high.x * steep.y) + 0.12 * (steep.z * high.w + high.z * steep.w);
    float lit = 0.25 * billow.y - 0.3 * rise + 0.5 * (bulge - 0.5);
    lit = 0.72 + 0.17 * (cut(lit + 0.2) + cut(lit) + cut(lit - 0.18));

    float left = 0.62 - far + (0.8 + 0.8 * billow.z) * (bulge - 0.5) - 1.4 * billow.z * billow.z;
    pixel = vec4(colour.rgb * lit, 0.6 * colour.a * cut(left));     // it can be seen through
}
