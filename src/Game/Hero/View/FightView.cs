namespace Tavrel.Game.Hero;

/// <summary>
/// How far the view has to move so that all who fight the hero, or whatever else is to be seen, stand in the free part of the picture, between
/// his pocket and the enemy's panel. Seen from aside, the lower edge is much nearer to him than the upper one.
/// </summary>
/// <param name="zoom">The share of the lens's field of view that is shown.</param>
/// <param name="down">How far down from its middle the picture is free.</param>
public struct FightView(Lens lens, float yaw, float zoom = 1, float down = FightView.ToThePocket)
{
    /// <summary>How far from its middle the picture is free: down to the pocket, or to the words above it, up to the panel, and to the sides.</summary>
    public const float ToThePocket = 0.67f, ToWords = 0.42f;
    private const float Up = 0.72f, Aside = 0.66f;

    /// <summary>What a body needs round its middle, in units.</summary>
    private const float Body = 0.8f;

    /// <summary>
    /// For whoever can strike at the hero, the view leaves him so little room that it goes by this share of it, and for others by the second. It moves
    /// aside at most by the third.
    /// </summary>
    private const float ForThoseAtHand = 0.72f, ForOthers = 0.5f, FarthestAside = 1.8f;

    /// <summary>Metres from the hero to somebody who can strike at him with a step or two, and from where he is one of the others.</summary>
    public const float AtHand = 4, Beyond = 5.5f;

    /// <summary>Whoever is farther away is left out, and counts for more and more from there to the second distance.</summary>
    private const float Seen = 11, Counts = 8.5f;

    private readonly Vector3 ahead = Vector3.Transform(Vector3.UnitZ, Euler.Of(yaw)), right = Vector3.Transform(Vector3.UnitX, Euler.Of(yaw));
    private Span aside = new(lens.HalfWidth * Aside * zoom, lens.HalfWidth * Aside * zoom, FarthestAside, FarthestAside),
        along = Span.Of(lens.Ground(-down * zoom, 0), lens.Ground(Up * zoom, Lens.Person));

    /// <param name="way">From the hero to one who fights him.</param>
    public void Add(Vector3 way)
    {
        float counts = Math.Clamp((Seen - way.Length()) / (Seen - Counts), 0, 1);
        float share = float.Lerp(ForThoseAtHand, ForOthers, Math.Clamp((way.Length() - AtHand) / (Beyond - AtHand), 0, 1)) / ForThoseAtHand;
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
        private float from = -farthestBack, to = farthestAhead;

        public static Span Of(float below, float above) => new(below, above, above * ForThoseAtHand, below * ForThoseAtHand);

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
