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
/// How far the view has to move so that all who fight the hero, or whatever else is to be seen, stand in the free part of the picture. Seen from
/// aside, the lower edge is much nearer to him than the upper one.
/// </summary>
/// <param name="zoom">The share of the lens's field of view that is shown.</param>
/// <param name="free">None for play.</param>
/// <param name="isForOne">For what words are about the view goes as far as the hero himself stays in that part.</param>
public struct FightView(Lens lens, float yaw, float zoom = 1, FreePart? free = null, bool isForOne = false)
{
    /// <summary>What a body needs round its middle, in units.</summary>
    private const float Body = 0.8f;

    /// <summary>
    /// For whoever can strike at the hero, the view leaves him so little room that it goes by this share of it, and for others by the second. It moves
    /// aside at most by the third.
    /// </summary>
    private const float ForThoseAtHand = 0.72f, ForOthers = 0.5f, FarthestAside = 1.8f;

    /// <summary>For whoever lines up an attack from farther away it goes by this share: the hero himself is then high up in the picture.</summary>
    private const float ForAStriker = 0.92f;

    /// <summary>Metres from the hero to somebody who can strike at him with a step or two, and from where he is one of the others.</summary>
    public const float AtHand = 4, Beyond = 5.5f;

    /// <summary>
    /// Whoever is farther away is left out, and counts for more and more from there to the second distance. What words are about may be farther by the third.
    /// </summary>
    private const float Seen = 11, Counts = 8.5f, FartherForOne = 3;

    private readonly Vector3 ahead = Vector3.Transform(Vector3.UnitZ, Euler.Of(yaw)), right = Vector3.Transform(Vector3.UnitX, Euler.Of(yaw));
    private Span aside = Span.Aside(lens.HalfWidth * zoom, free ?? FreePart.InPlay, isForOne),
        along = Span.Along(lens.Ground(-(free ?? FreePart.InPlay).Down * zoom, 0), lens.Ground((free ?? FreePart.InPlay).Up * zoom, Lens.Person), isForOne);

    /// <param name="way">From the hero to one who fights him.</param>
    /// <param name="isStriker">He lines up an attack, has just done so, or is the only one left.</param>
    public void Add(Vector3 way, bool isStriker = false)
    {
        float counts = isStriker ? 1 : Math.Clamp((Seen + (isForOne ? FartherForOne : 0) - way.Length()) / (Seen - Counts), 0, 1);
        float share = isForOne ? 1 : float.Lerp(ForThoseAtHand, isStriker ? ForAStriker : ForOthers, Math.Clamp((way.Length() - AtHand) / (Beyond - AtHand), 0, 1)) / ForThoseAtHand;
        aside.Add(Vector3.Dot(way, right), counts, 1);
        along.Add(Vector3.Dot(way, ahead), counts, share);
    }

    /// <summary>From the hero.</summary>
    public readonly Vector3 Lead => right * aside.Nearest + ahead * along.Nearest;

    /// <summary>The places from which all of them are seen, on one line through the hero.</summary>
    private struct Span(float below, float above, float farthestBack, float farthestAhead)
    {
        /// <summary>How far back one sees from the middle of the picture, and how far ahead.</summary>
        private readonly float below = below, above = above;

        /// <summary>Beyond these, the hero himself wouldn't be seen well.</summary>
        private readonly float first = -farthestBack, last = farthestAhead;
        private float from = float.NegativeInfinity, to = float.PositiveInfinity;

        public static Span Along(float below, float above, bool isForOne)
        {
            float share = isForOne ? 1 : ForThoseAtHand;
            return new(below, above, above * share, below * share);
        }

        public static Span Aside(float halfWidth, FreePart free, bool isForOne)
        {
            float left = halfWidth * free.Left, right = halfWidth * free.Right;
            return isForOne ? new(left, right, MathF.Max(0, right - Body), MathF.Max(0, left - Body)) : new(left, right, FarthestAside, FarthestAside);
        }

        /// <param name="share">Of the way to the first and the last of these places that the view goes for him.</param>
        public void Add(float place, float counts, float share)
        {
            from = MathF.Max(from, float.Lerp(first, Math.Clamp(place + Body - above, first * share, last * share), counts));
            to = MathF.Min(to, float.Lerp(last, Math.Clamp(place - Body + below, first * share, last * share), counts));
        }

        /// <summary>To the hero. Where there is none, each side loses as much.</summary>
        public readonly float Nearest => from > to ? (from + to) / 2 : Math.Clamp(0, from, to);
    }
}
