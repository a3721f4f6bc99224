// A soft billow, thickest in its middle. As it thins it is eaten from its edges, in flakes.

in vec4 billow;                         // from (-1, -1) to (1, 1); how much of its life has passed; in which of many forms
in vec4 colour;
out vec4 pixel;

uniform sampler2D noise;

void main()
{
    float flakes = textureLod(noise, billow.xy * 0.25 + vec2(billow.w * 7.31, billow.w * 3.17 - billow.z * 0.06), 0.0).r - 0.5;
    float far = dot(billow.xy, billow.xy);
    float thick = 0.88 - sqrt(far) + 0.9 * flakes * sqrt(max(1.0 - far, 0.0)) - 0.7 * billow.z * billow.z;
    pixel = vec4(colour.rgb * (1.0 + 0.35 * flakes), colour.a * smoothstep(0.0, 0.55, thick));
}
