using Tavrel.Game.Building;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Interface;

/// <summary>
/// The key of use and what it would do, right at the marked thing. It makes way for the bar of a search and for windows, and comes back after
/// a talk only when the key works again.
/// </summary>
public sealed partial class Prompt : WorldSign
{
    private const float Padding = 12, Line = 42, Below = 66, Beside = 52, Above = 96;

    /// <summary>In metres, and in parts of that.</summary>
    private const float HeroHeight = 1.85f, HeroWidth = 0.5f;

    /// <summary>Of whoever stands near the thing: where his face is, half its size in parts of the hero, and how many metres off it can be.</summary>
    private const float Eyes = 1.6f, HalfAFace = 0.16f, Nearby = 4;

    /// <summary>Below, beside, above, on the hero's side, and a step further below or above.</summary>
    private const int Sides = 6;

    private string text = "", key = "";
    private bool isHeldBack, isRefusal;
    private SceneObject? held;
    private int side;
    private List<ISpeaker> people = [];

    /// <summary>Where on the rim an arrow points at the thing, from the middle and downwards, and which way. None if the plate lies on it.</summary>
    private (SKPoint Place, SKPoint Way) pointer;

    public string Text => text;

    /// <summary>The key wouldn't work now, or is for somebody who is still falling or for what is out of the picture, so nothing is shown.</summary>
    public bool IsHeldBack => isHeldBack;

    public override bool IsUnderPointer => !isHeldBack && base.IsUnderPointer;

    /// <summary>What of the HUD fills its upper corners: the map with the buttons, and the experience with the tasks.</summary>
    public Area[] Corner = [], Tasks = [];

    /// <summary>What fills the lower corners: how the hero fares, and what he can do.</summary>
    public Area[] Needs = [], Actions = [];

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
        Show(ref isHeldBack, BuildingAssistant.Instance is { isBuildingMode: true } || InteractionProgressUI.Instance is { IsActive: true }
            || PlayerMainCharacterController.Instance is not { ListensToKeys: true, CanBeAsked: true, IgnoresTaps: false } hero
            || hero.Named is MonsterLootObject { IsFalling: true } || !IsInPicture(thing));
        float keyWidth = isRefusal ? 0 : Painter.KeyWidth(key) + 9;
        LookInto(thing);
        float width = MathF.Ceiling(keyWidth + Painter.Measure(text, TextStyle.Caption) + 4);
        Area.SizeDelta = new(Math.Max(width, WidthOfContents) + 2 * Padding, Line + RoomForContents);
        MoveTo(PlaceBy(thing, Area));
        Show(ref pointer, PointerTo(Seen(thing.Position, Area) - Area.AnchoredPosition));
    }

    private bool IsInPicture(SceneObject thing)
    {
        if (Area.Canvas is not { } canvas) return true;
        Vector2 foot = Seen(thing.Position, Area), edge = canvas.Room / 2;
        return MathF.Abs(foot.X) <= edge.X && MathF.Abs(foot.Y) <= edge.Y;
    }

    /// <summary>In steps of some units, so that a walk doesn't paint the plate anew in each frame.</summary>
    private (SKPoint Place, SKPoint Way) PointerTo(Vector2 thing)
    {
        const float Pace = 4, FromTheCorner = 18;
        var reach = Area.SizeDelta / 2;
        if (MathF.Abs(thing.X) > reach.X) return (new(MathF.Sign(thing.X) * reach.X, 0), new(MathF.Sign(thing.X), 0));
        if (MathF.Abs(thing.Y) <= reach.Y) return default;
        float down = -MathF.Sign(thing.Y), x = MathF.Round(thing.X / Pace) * Pace;
        return (new(Math.Clamp(x, FromTheCorner - reach.X, reach.X - FromTheCorner), down * reach.Y), new(0, down));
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
            if (part.IsSeen) taken = taken.IsEmpty ? part.BoxIn(screen) : SKRect.Union(taken, part.BoxIn(screen));
        return taken;
    }

    /// <summary>
    /// Below the thing, or else right beside or above it, wherever it lies on neither the hero nor an enemy nor a face nor a message. It stays where it is as long as it can,
    /// and the bar of a search comes in its place.
    /// </summary>
    public Vector2 PlaceBy(SceneObject thing, Area sign)
    {
        Vector2 foot = Seen(thing.Position, Area), reach = sign.SizeDelta / 2;
        if (PlayerMainCharacterController.Instance is not { } hero) return Within(foot - new Vector2(0, Below), sign);
        Vector2 own = Seen(hero.Position, Area), head = Seen(hero.Position + Vector3.UnitY * HeroHeight, Area);
        var body = BodyOf(hero);
        if (thing != held)
        {
            (held, side) = (thing, 0);
            people = World.FindAll<ISpeaker>().FindAll(person => Vector3.Distance(person.Position, thing.Position) < Nearby);
        }
        float aside = foot.X < own.X ? -1 : 1; // away from him
        float taller = (sign.SizeDelta.Y - Line) / 2;
        if (IsFree(PlaceOf(side))) return PlaceOf(side);
        for (int next = 0; next < Sides; next++)
        {
            if (!IsFree(PlaceOf(next))) continue;
            side = next;
            return PlaceOf(next);
        }
        return ClearOfMessages(sign, PlaceOf(0));

        Vector2 PlaceOf(int which) => Within(ClearOfTheHud(foot + which switch
        {
            0 => new Vector2(0, -Below - taller),
            1 => new(aside * (reach.X + Beside), Above / 3),
            2 => new(0, Above + taller),
            3 => new(-aside * (reach.X + Beside), Above / 3),
            4 => new(0, -Below - taller - sign.SizeDelta.Y),
            _ => new(0, Above + taller + sign.SizeDelta.Y),
        }, sign.SizeDelta), sign);

        bool IsFree(Vector2 place)
        {
            var box = new SKRect(place.X - reach.X, place.Y - reach.Y, place.X + reach.X, place.Y + reach.Y);
            return !box.IntersectsWith(body) && !HidesAnEnemy(box, thing) && !HidesAFace(box, (head.Y - own.Y) * HalfAFace) && IsClear(sign, place);
        }
    }

    private SKRect BodyOf(Component one)
    {
        Vector2 foot = Seen(one.Position, Area), head = Seen(one.Position + Vector3.UnitY * HeroHeight, Area);
        float half = (head.Y - foot.Y) * HeroWidth / 2 + Padding / 2;
        return new(foot.X - half, foot.Y - Padding, foot.X + half, head.Y);
    }

    private bool HidesAnEnemy(SKRect sign, SceneObject thing)
    {
        foreach (var enemy in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (enemy != null && !enemy.IsDead && Vector3.Distance(enemy.Position, thing.Position) < Nearby && sign.IntersectsWith(BodyOf(enemy))) return true;
        return false;
    }

    private bool HidesAFace(SKRect sign, float half)
    {
        foreach (var person in people)
        {
            if (person is not Component { IsDestroyed: false, IsActive: true }) continue;
            var face = Seen(person.Position + Vector3.UnitY * Eyes, Area);
            if (sign.IntersectsWith(new(face.X - half, face.Y - half, face.X + half, face.Y + half))) return true;
        }
        return false;
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        if (isHeldBack) return;
        painter.Plate(box);
        if (pointer.Way != default)
            painter.Pointer(box.MidX + pointer.Place.X, box.MidY + pointer.Place.Y, pointer.Way, Palette.AmberLit);
        var words = SKRect.Create(box.Left + Padding, box.Top, box.Width - 2 * Padding, Line);
        if (isRefusal) painter.Text(text, words, TextStyle.Caption, Palette.Amber, Align.Center);
        else painter.Hint(key, text, words.Left, words.MidY);
        if (RoomForContents > 0) PaintContents(painter, new(words.Left, words.Bottom - 4, words.Right, box.Bottom - 6));
    }
}
