namespace Tavrel.Game.Interface;

/// <summary>A face that hangs on a thing in the world, and goes when that does. Its parent fills the screen.</summary>
public abstract class WorldSign : Graphic
{
    protected WorldSign() => TakesPointer = false;

    public SceneObject? Thing { get; private set; }

    /// <summary>It takes no clicks itself: whoever follows them asks.</summary>
    public virtual bool IsUnderPointer => IsActive && Area.Contains(Controls.Pointer);

    protected override float Bleed => 12;

    /// <summary>Where a point of the world is seen, from the middle of the canvas.</summary>
    public static Vector2 Seen(Vector3 point, Area on) =>
        Camera.Main is { } camera && on.Canvas is { } canvas ? (camera.ToView(point) - new Vector2(.5f)) * canvas.Room : default;

    public void Hide() => Hang(null);

    protected void Hang(SceneObject? thing)
    {
        Thing = thing.OrNone();
        Object.SetActive(Thing != null);
        if (Thing != null) Follow(Thing);
    }

    protected abstract void Follow(SceneObject thing);

    /// <summary>No part of it beyond the edge of the screen.</summary>
    protected Vector2 Within(Vector2 place) => Within(place, Area);

    protected static Vector2 Within(Vector2 place, Area sign)
    {
        const float Margin = 12;
        if (sign.Canvas is not { } canvas) return place;
        var reach = Vector2.Max(default, (canvas.Room - sign.SizeDelta) / 2 - new Vector2(Margin));
        return Vector2.Clamp(place, -reach, reach);
    }

    /// <summary>Whether a sign of that size would cover no message there.</summary>
    protected static bool IsClear(Area sign, Vector2 place)
    {
        if (sign.Object.Parent?.Get<Area>() is not { } screen || MessageRoom.Instance is not { } room) return true;
        var corner = place + (screen.Size - sign.SizeDelta) / 2;
        return room.IsFree(SKRect.Create(corner.X, corner.Y, sign.SizeDelta.X, sign.SizeDelta.Y), screen);
    }

    /// <summary>Towards the middle of the screen, until the sign covers no message.</summary>
    protected internal static Vector2 ClearOfMessages(Area sign, Vector2 place)
    {
        float step = place.Y > 0 ? -sign.SizeDelta.Y / 2 : sign.SizeDelta.Y / 2;
        while (place.Y * step < 0 && !IsClear(sign, place)) place.Y += step;
        return place;
    }

    /// <summary>On whole units, so that letters stay sharp and a resting sign is not painted again.</summary>
    protected void MoveTo(Vector2 place) => Area.AnchoredPosition = Vector2.Round(place);

    protected override void LateFrame()
    {
        if (Thing.OrNone() is { IsActive: true } thing) Follow(thing);
        else Hide();
    }
}
