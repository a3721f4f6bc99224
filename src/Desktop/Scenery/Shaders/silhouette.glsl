// A body where something hides it. One flat tone, in which no limb can be told from another.

flat in vec4 signal;
out vec4 pixel;

void main()
{
    bool isHero = signal.y < 0.5;
    pixel = vec4(isHero ? vec3(0.34, 0.44, 0.52) : vec3(0.55, 0.14, 0.10), 1.0 - signal.y);
}
