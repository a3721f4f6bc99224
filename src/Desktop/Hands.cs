namespace Tavrel.Desktop;

/// <summary>Gives the game what mouse, keyboard, gamepad and script do.</summary>
public sealed class Hands : IHands
{
    public bool KnowsKey(string key) => true;
    public void Key(string key, bool down) { }
    public void Type(string text) { }
    public void Point(Vector2 place) { }
    public void Button(int button, bool down) { }
    public void Scroll(float steps) { }
    public Vector2? Find(string control) => null;
}
