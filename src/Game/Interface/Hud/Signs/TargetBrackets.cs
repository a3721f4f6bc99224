using Tavrel.Game.Characters;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Interface;

/// <summary>
/// Four corners round the body of whom the hero would strike, be it a rat or a docker, as it stands, bends or lies. They are drawn over all
/// who fight, and are blue while he is bent over a blow that has missed. While he raises one, the ground that it will hit says more.
/// With a gun they say before the shot how much of it will reach him, and are faint while none does. A roof that hides him has none.
/// </summary>
public sealed class TargetBrackets : WorldSign
{
    private const float Air = 8;

    /// <summary>From the joint of a head to its crown, in parts of the body's height.</summary>
    private const float OverTheHead = 0.16f;

    /// <summary>How fast they close in round a body that moves, so that they don't shake with each step.</summary>
    private const float FollowsASecond = 24;

    /// <summary>A shot that does so many percent of its full harm is a good one.</summary>
    private const int GoodShot = 90;

    private Vector3 size;

    /// <summary>Their corners, from the place of the body.</summary>
    private Vector2 low, high;
    private readonly List<Collider> rooms = [];
    private bool isOpen, isNew, isThreatening;
    private int strength = 100;

    protected override float Bleed => Words.Length > 0 ? 80 : 4;

    /// <summary>What is said of a shot at him.</summary>
    public string Words { get; private set; } = "";

    /// <summary>He can't be seen, and nothing is drawn on the roof.</summary>
    public bool IsUnderARoof { get; private set; }

    /// <summary>What share of its full harm a shot from here would do, or none if that one is too far off.</summary>
    public float Strength
    {
        set
        {
            int percent = (int)MathF.Round(value * 10) * 10;
            if (strength == percent) return;
            strength = percent;
            Words = percent switch
            {
                0 => Translations.Format("Fight/TooFar"),
                >= GoodShot => "",
                _ => Translations.Fill(Translations.Format("Fight/FarShot"), ("percent", percent)),
            };
            Redraw();
        }
    }

    public void Show(SceneObject? body)
    {
        size = body.OrNone()?.Get<Collider>() is { } form ? form.Size * body!.Scale : new(.8f, 1.8f, .8f);
        isNew = true;
        Hang(body);
    }

    protected override void Follow(SceneObject thing)
    {
        if (Camera.Main is not { } camera) return;
        var (least, most) = BoxOf(thing);
        float half = Vector2.Distance(Seen(thing.Position, Area), Seen(thing.Position + camera.Object.Right * MathF.Max(size.X, size.Z) / 2, Area));
        var place = Seen(thing.Position, Area);
        (least, most) = (least - place - new Vector2(half + Air, Air), most - place + new Vector2(half + Air, Air));
        float share = isNew ? 1 : MathF.Min(1, FollowsASecond * GameTime.SceneryDelta);
        (low, high, isNew) = (Vector2.Lerp(low, least, share), Vector2.Lerp(high, most, share), false);
        Area.SizeDelta = Vector2.Round((high - low) / 2) * 2;
        MoveTo(place + (low + high) / 2);
        bool isHerosTurn = thing.Get<EnemyMovementController>() is { TurnLeft: > 0 };
        bool threatens = thing.Get<EnemySigns>() is { IsWarning: true };
        bool isHidden = IRoofedRoom.Hides(thing.Position, rooms);
        if (isHerosTurn == isOpen && threatens == isThreatening && isHidden == IsUnderARoof) return;
        (isOpen, isThreatening, IsUnderARoof) = (isHerosTurn, threatens, isHidden);
        Redraw();
    }

    /// <returns>Round the middle of the body from head to foot, on the screen.</returns>
    private (Vector2 Low, Vector2 High) BoxOf(SceneObject thing)
    {
        Vector2 foot = Seen(thing.Position, Area), head = Seen(thing.Position + new Vector3(0, size.Y, 0), Area);
        if (thing.Get<Creature>() is not { Model: not null } body) return (Vector2.Min(foot, head), Vector2.Max(foot, head));
        float crown = OverTheHead * Vector2.Distance(foot, head);
        foot = Between(Bone.FootL, Bone.FootR);
        head = Seen(body.Joint(Bone.Head), Area);
        var hips = Seen(body.Joint(Bone.Hips), Area);
        var fore = thing.Get<BodyLanguage>() is { isOnFours: true } ? Between(Bone.HandL, Bone.HandR) : foot;
        return (Vector2.Min(Vector2.Min(foot, head), Vector2.Min(hips, fore)) - new Vector2(0, crown / 2),
            Vector2.Max(Vector2.Max(foot, head), Vector2.Max(hips, fore)) + new Vector2(0, crown));

        Vector2 Between(Bone left, Bone right) => Seen((body.Joint(left) + body.Joint(right)) / 2, Area);
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        if (IsUnderARoof) return;
        if (Words.Length > 0) painter.TextOnWorld(Words, box.MidX, box.Bottom + 18, TextStyle.Caption, Palette.Bone, Align.Center);
        if (!isThreatening) painter.TargetCorners(box, (isOpen ? Palette.Turn : Palette.Bone).Fade(strength == 0 ? 0.5f : 1));
    }
}
