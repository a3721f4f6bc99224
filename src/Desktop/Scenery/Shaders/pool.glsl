// A pool of light on the ground, as the lamp map keeps it.

in vec2 part;
out vec4 pixel;

uniform vec3 light;

void main()
{
    float near = max(1.0 - dot(part, part), 0.0);
    pixel = vec4(sqrt(light / 12.0) * near * near, 0.0);
}
