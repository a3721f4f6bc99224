namespace Tavrel.Desktop.Scenery;

/// <summary>Houses don't make way as a whole: they open round whoever they hide.</summary>
public sealed partial class SightLines
{
    /// <summary>Seconds in which the opening round the hero widens for a fight or a talk, and closes again.</summary>
    private const float SecondsToWiden = 0.3f, SecondsToNarrow = 2;

    /// <summary>Seconds in which it opens for the hero, and closes once nothing hides him: beside somebody in plain view, a hole is only a hole.</summary>
    private const float SecondsToOpen = 0.1f, SecondsToClose = 0.5f;

    /// <summary>Metres round the hero that are clear, round him in a fight, and round anybody or anything else; and how high above their feet that is.</summary>
    private const float Opening = 1.7f, OpeningInAFight = 3.4f, OpeningOfOthers = 1.2f, HeightOfOpenings = 0.95f;

    private readonly Vector4[] openings = new Vector4[Bodies + 1];
    private readonly float[] widths = new float[Bodies + 1];
    private int watchers;

    /// <summary>Where houses open: the middle of whoever is to be seen, the hero first, and how many metres round him are clear.</summary>
    public ReadOnlySpan<Vector4> Openings => openings.AsSpan(0, watchers);

    /// <summary>From 0, when only what is right before them needs to make way, to 1, when all around the hero has to be seen.</summary>
    public float Breadth { get; private set; }

    private void FollowOpenings(Creature? hero, float seconds)
    {
        Breadth = Math.Clamp(Breadth + (IsInAFight || speaker != null ? seconds / SecondsToWiden : -seconds / SecondsToNarrow), 0, 1);
        offeredHiddenFor = MathF.Max(0, offeredHiddenFor - seconds);
        watchers = 0;
        if (hero == null) return;
        bool isLying = hero.Joint(Bone.Head).Y - hero.Position.Y < HeadOfALyingOne;
        bool isHeroHidden = isHidden[0] || IsInAFight || speaker != null || isLying;
        widths[0] = Math.Clamp(widths[0] + (isHeroHidden ? seconds / SecondsToOpen : -seconds / SecondsToClose), 0, 1);
        Open(hero.Position, widths[0] * Width);
        for (int i = Others; i < Bodies; i++) Widen(i, bodies[i]?.Position, isHidden[i]);
        Widen(Bodies, offered, offeredHiddenFor > 0);

        void Widen(int i, Vector3? place, bool isCovered)
        {
            widths[i] = place == null ? 0 : Math.Clamp(widths[i] + (isCovered ? seconds : -seconds) / SecondsToWiden, 0, 1);
            if (place is { } middle) Open(middle, widths[i] * OpeningOfOthers);
        }
    }

    /// <summary>Whether a crown before the hero reaches into the picture of the ground on which he fights.</summary>
    public bool IsOverTheRing(Vector3 crown, float radius)
    {
        (float beside, radius) = BesideHim(crown, radius);
        return Vector3.Dot((crown - Spot) with { Y = 0 }, eye - Spot) > 0 && beside < OpeningInAFight + radius;
    }

    /// <summary>How far beside the hero the player sees something, and how large, in metres where the hero is.</summary>
    private (float Away, float Radius) BesideHim(Vector3 place, float radius)
    {
        Vector3 way = Spot + Vector3.UnitY * HeightOfOpenings - eye, to = place - eye;
        float larger = way.LengthSquared() / MathF.Max(Vector3.Dot(to, way), 0.01f);
        return ((to * larger - way).Length(), radius * larger);
    }

    private float Width => float.Lerp(Opening, OpeningInAFight, Breadth);

    private void Open(Vector3 place, float width)
    {
        if (width > 0) openings[watchers++] = new(place + Vector3.UnitY * HeightOfOpenings, width);
    }
}
