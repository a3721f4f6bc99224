namespace Tavrel.Game.Hero;

/// <summary>How far from its middle (0) to its edges (1) nothing lies over the picture.</summary>
public readonly record struct FreePart(float Left, float Right, float Down, float Up)
{
    /// <summary>Between the hero's pocket and the enemy's panel.</summary>
    public static readonly FreePart InPlay = new(0.66f, 0.66f, 0.67f, 0.72f);

    /// <summary>Between the portrait, the card of a task and the words.</summary>
    public static readonly FreePart InATalk = new(0.28f, 0.46f, 0.32f, 0.88f);

    /// <summary>Words stand over the pocket.</summary>
    public FreePart AboveWords => this with { Down = 0.42f };

    /// <summary>The window of a small find stands at the hero's right.</summary>
    public FreePart BesideAFind => this with { Right = 0.16f };
}

/// <summary>
/// All that the picture should hold round the hero: who fights him, ground on which a blow will land, where he walks, what words are about. Says how far it
/// looks past him for that. Seen from aside, the lower edge is much nearer to him than the upper one.
/// </summary>
public sealed class FightView
{
    /// <summary>What a body needs round its middle, in units.</summary>
    public const float Body = 0.8f;

    /// <summary>
    /// The middle of the hero's body never leaves this part of the picture: its middle third, and half the way to the upper edge, since so much less of the
    /// ground before him is seen than of what lies behind him. Whatever can't be seen then stays outside.
    /// </summary>
    private const float HerosPart = 1 / 3f, HerosPartUp = 1 / 2f, Waist = 1;

    /// <summary>
    /// So far above the middle he stands by himself, through every lens: the bar of the HUD lies over the ground that is nearest to the player, and whoever
    /// comes from there is to be seen as early as others.
    /// </summary>
    private const float AboveTheMiddle = 0.2f;

    private readonly List<(float Aside, float Along, float Radius, float Height)> things = [];
    private Vector3 ahead, right;

    /// <param name="yaw">Of the camera.</param>
    public void Begin(float yaw)
    {
        things.Clear();
        (ahead, right) = (Vector3.Transform(Vector3.UnitZ, Euler.Of(yaw)), Vector3.Transform(Vector3.UnitX, Euler.Of(yaw)));
    }

    /// <param name="way">From the hero.</param>
    public void Add(Vector3 way, float radius = Body, float height = Lens.Person) =>
        things.Add((Vector3.Dot(way, right), Vector3.Dot(way, ahead), radius, height));

    /// <summary>From the hero to where the view looks: as near to his own place as that goes. If not everything can be seen, each side loses as much.</summary>
    public Vector3 Lead(Lens lens, FreePart free)
    {
        lens = CameraController.Seen(lens);
        float lower = lens.Ground(-free.Down, 0), upper = lens.Ground(free.Up, 0);
        var hero = new Span(-lens.Ground(MathF.Min(free.Up, HerosPartUp), Waist), -lens.Ground(-MathF.Min(free.Down, HerosPart), Waist));
        var along = hero;
        foreach (var thing in things)
        {
            float top = thing.Height > 0 ? thing.Along - lens.Ground(free.Up, thing.Height) : thing.Along + thing.Radius - upper;
            along = along.And(top, thing.Along - thing.Radius - lower);
        }
        float look = along.Nearest(-lens.Ground(AboveTheMiddle, Waist), hero), width = lens.HalfWidth;
        hero = new Span(-width * MathF.Min(free.Right, HerosPart), width * MathF.Min(free.Left, HerosPart));
        var aside = hero;
        foreach (var thing in things)
        {
            float there = width * lens.Breadth(thing.Along - look);
            aside = aside.And(thing.Aside + thing.Radius - there * free.Right, thing.Aside - thing.Radius + there * free.Left);
        }
        return ahead * look + right * aside.Nearest(0, hero);
    }

    /// <summary>The places to look at, on one line through the hero, from which something is in the picture.</summary>
    private readonly record struct Span(float From, float To)
    {
        public Span And(float from, float to) => new(MathF.Max(From, from), MathF.Min(To, to));
        public float Nearest(float place, Span hero) => From > To ? Math.Clamp((From + To) / 2, hero.From, hero.To) : Math.Clamp(place, From, To);
    }
}
