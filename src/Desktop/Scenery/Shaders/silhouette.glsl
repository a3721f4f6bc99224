// A body where something hides it. One flat tone, in which no limb can be told from another.

flat in vec4 signal;
out vec4 pixel;

void main()
{
    pixel = vec4(0.34, 0.44, 0.52, 1.0 - signal.y);
}
