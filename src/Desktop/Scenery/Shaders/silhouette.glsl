// A body where something hides it. It is added to what is there, which is dimmed by its alpha.

flat in vec4 signal;
out vec4 pixel;

void main()
{
    bool isHero = signal.y < 0.5;
    // As much is added as is taken away, so that limbs before each other come near this colour and never white.
    pixel = vec4(isHero ? vec3(0.34, 0.44, 0.52) * signal.y : vec3(0.55, 0.14, 0.10), 1.0 - signal.y);
}
