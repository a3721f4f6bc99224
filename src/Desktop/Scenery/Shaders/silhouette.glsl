// A body where something hides it. One flat tone, in which no limb can be told from another.

flat in vec4 signal;
out vec4 pixel;

uniform bool isCovered;                 // by the hero: what is drawn is the mark that he then has, see OutlineCode.cs

void main()
{
    float code = 1.0 - signal.y;
    if (isCovered) code = code * 7.96875 > 3.0 ? 0.580 : fract(code * 7.96875) > 0.485 ? 0.616 : 0.598;    // open, about to strike, or neither
    pixel = vec4(0.34, 0.44, 0.52, code);
}
