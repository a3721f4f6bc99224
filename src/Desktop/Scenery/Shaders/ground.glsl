// The ground as it was painted, in the light of this moment. LEVEL: it is neither steep nor under water. WET: by rain.

in vec2 inPaint;
in vec3 normal;
out vec4 pixel;

uniform sampler2D painted;
uniform vec3 rock;
#ifdef WET
uniform float wetness;
const vec3 clouds = vec3(0.50, 0.72, 0.82); // as a puddle shows them, in whatever light there is
#endif

void main()
{
    vec4 paint = textureLod(painted, inPaint, 0.0);     // alpha: how deep a hollow
    vec3 c = paint.rgb;
#ifndef LEVEL
    c = mix(c, rock * (0.66 + 0.16 * step(0.5, fract(world.y * 1.4))), clamp(7.0 - normal.y * 10.0, 0.0, 1.0));     // steep: strata
    c *= clamp(1.19 + world.y * 1.6, 0.62, 1.0) * clamp(1.4 + world.y * 0.26, 0.05, 1.0);                           // wet sand, then the depths
#endif
    vec3 light = groundLight();
#ifdef WET
    // Soaked earth is darker. Water gathers in the hollows, the deepest first, with a dark rim.
    float deep = paint.a - 1.0 + 0.57 * wetness, pool = clamp(deep * 16.0, 0.0, 1.0), rim = clamp(deep * 10.0 + 1.4, 0.0, 1.0);
    c *= 1.0 - wetness * (0.15 + 0.12 * rim);
    vec3 sheen = clouds * light * (0.04 * wetness + pool * (0.11 + 0.09 * clamp(deep * 30.0 - 3.0, 0.0, 1.0)));
    pixel = vec4(filmed(c * c * light * (1.0 - 0.5 * pool) + sheen), 1.0);
#else
    pixel = vec4(filmed(c * c * light), 1.0);
#endif
}
