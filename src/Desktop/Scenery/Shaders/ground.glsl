// The ground as it was painted, in the light of this moment. LEVEL: it is neither steep nor wet.

in vec2 inPaint;
in vec3 normal;
out vec4 pixel;

uniform sampler2D painted;
uniform vec3 rock;

void main()
{
    vec3 c = textureLod(painted, inPaint, 0.0).rgb;
#ifndef LEVEL
    c = mix(c, rock * (0.66 + 0.16 * step(0.5, fract(world.y * 1.4))), clamp(7.0 - normal.y * 10.0, 0.0, 1.0));     // steep: strata
    c *= clamp(1.19 + world.y * 1.6, 0.62, 1.0) * clamp(1.4 + world.y * 0.26, 0.05, 1.0);                           // wet sand, then the depths
#endif
    pixel = vec4(filmed(c * c * groundLight()), 1.0);
}
