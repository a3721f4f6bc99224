using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Interface;

/// <summary>
/// The key of use and what it would do, at the foot of the marked thing. It makes way for the bar of a search, for windows, and for an enemy
/// at close quarters, beside whom the key goes on working.
/// </summary>
public sealed class Prompt : WorldSign
{
    private const float Padding = 12, Below = 66;

    private string text = "", key = "";
    private bool isHeldBack, isRefusal;

    public string Text => text;

    /// <summary>What of the HUD fills its upper corners: the map with the buttons, and the experience with the tasks.</summary>
    public Area[] Corner = [], Tasks = [];

    /// <summary>What fills the lower corners: how the hero fares, and what he can do.</summary>
    public Area[] Needs = [], Actions = [];

    /// <summary>What somebody says, above the belt.</summary>
    public Area? Remark;

    /// <summary>The lines beside the hero that tell what he has gained.</summary>
    public Area[] Gains = [];

    /// <param name="refuses">The words say why the key won't work, and stand without it.</param>
    public void Show(SceneObject? thing, string words, bool refuses = false)
    {
        Show(ref isRefusal, refuses);
        Show(ref text, words);
        Hang(words.Length > 0 ? thing : null);
    }

    protected override void Follow(SceneObject thing)
    {
        Show(ref key, Controls.Actions.Shown(GameKeys.Interact).Cap());
        Show(ref isHeldBack, Controls.IsInWindow || InteractionProgressUI.Instance is { IsActive: true }
            || PlayerMainCharacterController.Instance is { IsPressed: true });
        float keyWidth = isRefusal ? 0 : Painter.KeyWidth(key) + 9;
        Area.SizeDelta = new(MathF.Ceiling(keyWidth + Painter.Measure(text, TextStyle.Caption) + 2 * Padding + 4), 42);
        var place = ClearOfTheHero(Seen(thing.Position, Area)) - new Vector2(0, Below);
        MoveTo(Within(OverTheBelt(BelowTheGains(ClearOfTheHud(place, Area.SizeDelta)))));
    }

    /// <summary>Where something of that size hides nothing of what fills the corners.</summary>
    public Vector2 ClearOfTheHud(Vector2 place, Vector2 size)
    {
        foreach (var corner in (ReadOnlySpan<Area[]>)[Corner, Tasks, Actions, Needs]) place = ClearOf(corner, place, size);
        return place;
    }

    /// <summary>Away from the parts of a corner: towards the middle of the screen, or above or below them, whichever is nearer.</summary>
    private Vector2 ClearOf(Area[] parts, Vector2 place, Vector2 size)
    {
        if (Object.Parent?.Get<Area>() is not { } screen || Taken(parts, screen) is not { IsEmpty: false } taken) return place;
        Vector2 middle = screen.Size / 2, reach = size / 2 + new Vector2(Padding);
        bool isLeft = taken.MidX < middle.X, isLow = taken.MidY < middle.Y;
        float aside = isLeft ? taken.Right - middle.X + reach.X : taken.Left - middle.X - reach.X;
        float past = isLow ? taken.Bottom - middle.Y + reach.Y : taken.Top - middle.Y - reach.Y;
        float over = isLeft ? aside - place.X : place.X - aside, under = isLow ? past - place.Y : place.Y - past;
        if (over <= 0 || under <= 0) return place;
        return over < under ? place with { X = aside } : place with { Y = past };
    }

    /// <summary>Upside down, as <see cref="Area.BoxIn"/> says.</summary>
    private static SKRect Taken(Area[] parts, Area screen)
    {
        var taken = SKRect.Empty;
        foreach (var part in parts)
            if (part.IsActive) taken = taken.IsEmpty ? part.BoxIn(screen) : SKRect.Union(taken, part.BoxIn(screen));
        return taken;
    }

    /// <summary>The belt at the lower edge would hide it, or a remark above that.</summary>
    private Vector2 OverTheBelt(Vector2 place)
    {
        if (Status.Instance?.PocketButton?.Object.Parent?.Area() is not { } belt || Area.Canvas is not { } canvas) return place;
        var upper = Remark is { IsActive: true } && MathF.Abs(place.X) <= (Remark.Width + Area.SizeDelta.X) / 2 ? Remark : belt;
        if (MathF.Abs(place.X) > (upper.Width + Area.SizeDelta.X) / 2) return place;
        float lowest = upper.AnchoredPosition.Y + upper.Height + (Area.SizeDelta.Y + Padding) / 2 - canvas.Room.Y / 2;
        return place with { Y = MathF.Max(place.Y, lowest) };
    }

    private Vector2 BelowTheGains(Vector2 place)
    {
        if (Object.Parent?.Get<Area>() is not { } screen || Taken(Gains, screen) is not { IsEmpty: false } taken) return place;
        var (middle, reach) = (screen.Size / 2, Area.SizeDelta / 2);
        bool isBeside = MathF.Abs(place.X + middle.X - taken.MidX) > taken.Width / 2 + reach.X
            || MathF.Abs(place.Y + middle.Y - taken.MidY) > taken.Height / 2 + reach.Y;
        return isBeside ? place : place with { Y = taken.Top - middle.Y - reach.Y - Padding / 2 };
    }

    /// <summary>Where he stands before the thing, it slides down to his feet rather than lie on him.</summary>
    private Vector2 ClearOfTheHero(Vector2 foot)
    {
        const float slope = 70;
        if (PlayerMainCharacterController.Instance is not { } hero) return foot;
        var own = Seen(hero.Position, Area);
        float overlap = Math.Clamp((Area.SizeDelta.X / 2 + slope + Padding - MathF.Abs(own.X - foot.X)) / slope, 0, 1);
        return foot with { Y = float.Lerp(foot.Y, MathF.Min(foot.Y, own.Y + Padding), overlap) };
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        if (isHeldBack) return;
        painter.Plate(box);
        if (isRefusal) painter.Text(text, box, TextStyle.Caption, Palette.Amber, Align.Center);
        else painter.Hint(key, text, box.Left + Padding, box.MidY);
    }
}
