// A body where something hides it. It is added to what is there, which is dimmed by its alpha.

flat in vec4 signal;
out vec4 pixel;

void main()
{
    bool isHero = signal.y < 0.5;
    pixel = vec4(isHero ? vec3(0.46, 0.56, 0.62) : vec3(0.55, 0.14, 0.10), 1.0 - signal.y);
}
