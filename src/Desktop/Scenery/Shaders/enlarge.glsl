// Stretches a finished picture over the window.

in vec2 uv;
out vec4 pixel;

uniform sampler2D scene;

void main()
{
    pixel = texture(scene, uv);
}
