namespace Tavrel.Engine.Hosting;

/// <summary>What a player can do to the game; a script does the same.</summary>
public interface IHands
{
    bool KnowsKey(string key);
    void Key(string key, bool down);
    void Type(string text);

    /// <summary>Moves the pointer; in pixels of the window, from its upper left corner.</summary>
    void Point(Vector2 place);

    /// <summary>0 is the left button, 1 the right one.</summary>
    void Button(int button, bool down);
    void Scroll(float steps);

    /// <summary>The middle of the visible control of that name.</summary>
    Vector2? Find(string control);
}
