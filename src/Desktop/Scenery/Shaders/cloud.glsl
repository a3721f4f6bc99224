// A billow with a clear edge, in two flat tones, as flames are. As it thins it is eaten from its edges, in flakes.

in vec4 billow;                         // from (-1, -1) to (1, 1); how much of its life has passed; in which of many forms
in vec4 colour;
out vec4 pixel;

uniform sampler2D noise;

void main()
{
    float flakes = textureLod(noise, billow.xy * 0.25 + vec2(billow.w * 7.31, billow.w * 3.17 - billow.z * 0.06), 0.0).r - 0.5;
    float far = dot(billow.xy, billow.xy);
    float thick = 0.88 - sqrt(far) + 0.9 * flakes * sqrt(max(1.0 - far, 0.0)) - 0.7 * billow.z * billow.z;
    float lit = smoothstep(0.0, 0.12, billow.y + 0.1 + 0.8 * flakes);      // its upper half
    pixel = vec4(colour.rgb * mix(0.88, 1.08, lit), colour.a * smoothstep(0.0, 0.14, thick));
}
