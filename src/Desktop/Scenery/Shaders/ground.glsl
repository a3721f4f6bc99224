// The ground as it was painted, in the light of this moment.

in vec3 world;
in vec3 normal;
out vec4 pixel;

uniform sampler2D painted;
uniform float paintedSize;

void main()
{
    vec3 c = texture(painted, vec2(world.x + world.z, world.x - world.z) * 0.70710678 / paintedSize).rgb;
    c *= clamp(1.0 + (world.y + 0.12) * 1.6, 0.62, 1.0);         // wet sand
    pixel = vec4(film(c * c * lightAt(world, normal, 0.0)), 1.0);
}
