// A body where something hides it. One flat tone, in which no limb can be told from another.

flat in vec4 signal;
out vec4 pixel;

uniform bool isCovered;                 // by the hero: what is drawn is the mark that he then has, see OutlineCode.cs

void main()
{
    float code = 1.0 - signal.y;
    if (isCovered) code = fract(code * 7.96875) > 0.485 ? 0.612 : 0.596;
    pixel = vec4(0.34, 0.44, 0.52, code);
}
