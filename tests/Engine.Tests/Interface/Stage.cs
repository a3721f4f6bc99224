namespace Tavrel.Engine.Tests.Interface;

/// <summary>An empty canvas of 1920 x 1080 pixels, and somebody who uses the mouse on it.</summary>
public abstract class Stage
{
    protected Stage()
    {
        World.Begin(1);
        Canvas = new SceneObject("Canvas").Add<Canvas>();
    }

    protected Canvas Canvas { get; }

    protected static void Frame() => World.Advance(.02f);

    protected static void Point(Component at, float left = .5f, float bottom = .5f)
    {
        var area = at.Area;
        Controls.MovePointer(area.ToScreen(area.Size * new Vector2(left, bottom)));
        Frame();
    }

    protected static void Click(Component at, Key button = Key.MouseLeft)
    {
        Point(at);
        Controls.Press(button);
        Frame();
        Controls.Release(button);
        Frame();
    }

    protected static void Tap(Key key)
    {
        Controls.Press(key);
        Frame();
        Controls.Release(key);
        Frame();
    }

    /// <summary>Left, bottom, width and height from the lower left corner of the canvas.</summary>
    protected static (float, float, float, float) Place(Component of)
    {
        var box = of.Area.Box;
        return (box.Left, 1080 - box.Bottom, box.Width, box.Height);
    }
}
