// A body where something hides it. One flat tone, in which no limb can be told from another: the hero's is cool, an enemy's as warm as his outline.

flat in vec4 signal;
out vec4 pixel;

const vec3 hero = vec3(0.34, 0.44, 0.52), foe = vec3(0.56, 0.36, 0.25);

void main()
{
    pixel = vec4(signal.y > 0.372 && signal.y < 0.498 ? hero : foe, 1.0 - signal.y);     // which is whose: see OutlineCode.cs
}
