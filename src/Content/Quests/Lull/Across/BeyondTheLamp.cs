namespace Tavrel.Content.Quests;

/// <summary>
/// Some of the late shift stand in the fog beside a lamp's way. Nobody sees into its light, not even from within. Whoever leaves it has the two
/// nearest of them after him. Once the lamp fails for some seconds, and he has to come right under it.
/// </summary>
internal sealed class BeyondTheLamp : Component
{
    /// <summary>Metres from the lamp. It never leaves the hero so far behind by itself.</summary>
    private const float FullLight = 7, FailingLight = 3;

    /// <summary>In seconds: until its light has drawn in, and from then until it has come back.</summary>
    private const float DrawsIn = 3, StaysLow = 5;

    /// <summary>Metres from the place where it fails.</summary>
    private const float There = 1.5f;

    /// <summary>
    /// The middle of the light is marked by a spot of this radius, since the lamp itself is seen above another place. As the lamp recovers, the spot fills its light.
    /// </summary>
    private const float Spot = 0.7f;

    private const int Come = 2;
    private const float SecondsOff = 0.7f, SecondsBetween = 9, HeardWithin = 10.5f, Blind = 0.5f, NoticesLater = 6;

    private static readonly (Model, Model) lit = Bounds.Of(Paints.Flame, 180);

    private readonly List<EnemyCharacterController> waiting = [];
    private SceneObject pool = null!, spot = null!;
    private Hush hush = null!;
    private PointLight? lamp;
    private float off, reach, light = FullLight;
    private double? failedAt;
    private bool isTold, hasMet, isBack;

    public Vector2[] Posts = [];
    public Vector2 FailsAt;

    /// <summary>What the hero thinks when he makes out the first of them, when some come, when the lamp fails, and when it is about to go on.</summary>
    public string Seen = "", Comes = "", Fails = "", GoesOn = "";

    /// <summary>How far the light reaches now.</summary>
    public float Radius => light;

    /// <summary>Whether the lamp has to stay where it is.</summary>
    public bool IsFailing => failedAt is { } since && GameTime.Now < since + DrawsIn + StaysLow;

    protected override void Started()
    {
        pool = Bounds.Put(Object, "Ground in its light", lit, strength: 2.5f);
        pool.SetActive(true);
        spot = Bounds.Put(Object, "Right under it", lit, strength: 20);
        spot.LocalScale = new(Spot, 1, Spot);
        spot.SetActive(true);
        lamp = Object.GetInChildren<PointLight>();
        reach = lamp?.Reach ?? 0;
        hush = Object.Add<Hush>();
        var tier = Bestiary.TierFor(GameManager.Instance!.Tier, Atlas.IslandOf(Scenes.Active));
        foreach (var post in Posts)
        {
            // One of them runs, so whoever has two after him has to answer both ways.
            string key = post == Posts[^1] ? Bestiary.Key(Breed.Runner, tier) : Bestiary.Key(Breed.Walker, tier, Trade.Patient);
            if (NavQuery.Nearest(new(post.X, 0, post.Y), 4, out var place)) waiting.Add(Visitors.Put(key, place, NoticesLater));
        }
    }

    protected override void Frame()
    {
        if (PlayerMainCharacterController.Instance is not { IsDead: false } hero) return;
        pool.Position = spot.Position = Position with { Y = hero.Position.Y + Signs.OverGrass };
        waiting.RemoveAll(static one => one.OrNone() is not { IsDead: false, movementController.isHunting: false });
        Flicker();
        bool isInLight = Distance(hero.Position, Position) < light;
        if (isInLight) hush.Fall(Blind);
        hasMet |= isInLight; // after a break it comes to fetch him first
        off = isInLight || !hasMet ? MathF.Min(off + GameTime.Delta, 0) : off + GameTime.Delta;
        foreach (var one in waiting) one.movementController!.NoticesNobodyUntil = GameTime.Now + Blind;
        if (waiting.Count == 0) return;
        var nearest = waiting.MinBy(one => Distance(one.Position, hero.Position))!;
        if (!isTold && Distance(nearest.Position, hero.Position) < HeardWithin) Tell(nearest, "cadaver-idle", Seen);
        if (off < SecondsOff) return;
        off = -SecondsBetween;
        Tell(nearest, "cadaver-notice", Comes);
        foreach (var one in waiting.OrderBy(one => Distance(one.Position, hero.Position)).Take(Come).ToArray())
        {
            one.movementController!.NoticesNobodyUntil = 0;
            one.movementController.SearchRange = StartHunting.FarSearchRange;
            waiting.Remove(one);
        }
    }

    private void Flicker()
    {
        if (failedAt == null && hasMet && Distance(Position, new(FailsAt.X, 0, FailsAt.Y)) < There)
        {
            failedAt = GameTime.Now;
            SoundSource.PlayAt(Audio.Clip("robot-fails"), Position);
            Status.Instance?.AddQuestMessage(Fails);
        }
        if (failedAt != null && !IsFailing && !isBack)
        {
            isBack = true;
            Status.Instance?.AddQuestMessage(GoesOn);
        }
        float wanted = IsFailing ? FailingLight : FullLight, step = (FullLight - FailingLight) / DrawsIn * GameTime.Delta;
        light = Math.Clamp(wanted, light - step, light + step);
        pool.LocalScale = new(light, 1, light);
        float recovered = failedAt is { } since && IsFailing ? MathF.Max(0, (float)(GameTime.Now - since - DrawsIn) / StaysLow) : 0;
        spot.LocalScale = new Vector3(float.Lerp(Spot, light, recovered)) with { Y = 1 };
        lamp?.Reach = reach * light / FullLight;
    }

    private void Tell(EnemyCharacterController one, string sound, string words)
    {
        isTold = true;
        SoundSource.PlayAt(Audio.Clip(sound), one.Position);
        Status.Instance?.AddQuestMessage(words);
    }

    private static float Distance(Vector3 one, Vector3 other) => new Vector2(one.X - other.X, one.Z - other.Z).Length();
}
