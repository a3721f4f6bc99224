// Shallow water in three flat tones, with thin lines of foam that breathe along the shore.

in vec4 colour;                         // red: depth from -0.2 to 1, squared on its way as all colours are
out vec4 pixel;

flat in vec3 shallow, middle, deep, glints;
flat in float now;
uniform sampler2D noise;

float cut(float from, float to, float x) { return clamp((x - from) / (to - from), 0.0, 1.0); }

void main()
{
    vec2 drift = vec2(0.012, 0.008) * now;
    float a = textureLod(noise, world.xz * 0.060 + drift, 0.0).r, b = textureLod(noise, world.xz * 0.11 - drift * 1.6, 0.0).g;
    float ripple = a + b - 1.0, exact = sqrt(max(colour.r, 0.0)) * 1.2 - 0.2, depth = exact + ripple * 0.10;

    vec3 c = mix(shallow, middle, 0.5 * cut(0.0, 0.10, exact) + 0.5 * cut(0.17, 0.21, depth));
    c = mix(c, deep, cut(0.62, 0.67, depth + ripple * 0.15));
    c *= 1.0 + 0.10 * cut(0.50, 0.53, a * 0.7 + b * 0.3) - 0.08 * cut(0.46, 0.43, a * 0.7 + b * 0.3); // swells
    vec3 light = groundLight();
    c = c * c * light;

    // Glints: specks drawn out to dashes that lie across the picture.
    vec2 lying = vec2(world.x + world.z, world.x - world.z) * vec2(0.035, 0.20);
    float glint = cut(0.57, 0.71, textureLod(noise, lying + drift, 0.0).b) * cut(0.52, 0.66, a * 0.7 + b * 0.3);
    c += glints * (glint * cut(0.1, 0.3, depth) * (1.0 - fog));

    float breath = 0.13 + 0.04 * sin(now * 0.6 + world.x * 0.3);
    float foam = cut(0.036, 0.018, exact + ripple * 0.04) * cut(0.36, 0.56, b) + cut(0.016, 0.006, abs(depth - breath)) * cut(0.35, 0.5, b)
        + 0.6 * cut(0.014, 0.004, abs(depth - breath - 0.17)) * cut(0.5, 0.65, a);
    foam = min(foam, 1.0);
    c = mix(c, vec3(0.80, 0.84, 0.82) * light * min(0.3 + shallow.g, 1.0), foam * 0.85);      // on dark water it is no white line
    pixel = vec4(filmed(c), clamp(0.62 + exact * 1.6 + foam, 0.0, 0.96) * cut(0.0, 0.03, exact));
}
