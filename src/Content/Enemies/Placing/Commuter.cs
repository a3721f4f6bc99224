namespace Tavrel.Content.Enemies;

/// <summary>One of the <see cref="Commuters"/>: only seen, and on his way.</summary>
internal sealed class Commuter : IPoser
{
    private const float Lead = 1.1f, Room = 1.5f, Touch = 0.62f, Threshold = 0.3f, DegreesPerSecond = 240, Stride = 1.5f, WidestLook = 64;

    /// <summary>No two of them stand nearer to each other than that: they carry parcels, trays and umbrellas. Only before a door do they press together.</summary>
    private const float Apart = 1.2f, Doorstep = 1.8f;

    private const float SideStep = 1, Girth = 1.35f, Reach = 1.5f, HeldUp = 0.45f, Retreat = 2.6f, SecondsToReel = 0.08f, SecondsToWalkOn = 0.3f;

    private static readonly Pose walking = new();
    private static readonly ParticleStyle dust = ParticleStyle.Dust with { SizeFrom = 0.06f, SizeTo = 0.2f, Life = 0.6f };
    private static readonly ParticleStyle button = new(Paints.Brass, Paints.Brass, 0.035f, 0.035f, 1) { Rise = 2.2f, Fall = 7, Spread = 0.2f };

    private readonly Creature body;
    private readonly WalkingRoute route;
    private readonly float aside;
    private float along, walked, glance, shaken = float.PositiveInfinity;
    private Vector2? door;
    private bool isHeldUp;

    /// <param name="look">One of those of his species.</param>
    /// <param name="walked">How far into his step he is.</param>
    public Commuter(Creature body, Trade trade, int look, WalkingRoute route, float along, float aside, float walked)
    {
        (this.body, this.route, this.along, this.aside, this.walked, Trade, Look) = (body, route, along, aside, walked, trade, look);
        body.PosedBy = this;
        var (at, ahead) = route[along];
        body.Object.Position = new(at.X, 0, at.Y);
        body.Object.Yaw = Euler.Yaw(new(ahead.X, 0, ahead.Y));
    }

    public Trade Trade { get; }
    public int Look { get; }

    /// <summary>One of the <see cref="Overcoats"/>, if he wears any.</summary>
    public int? Overcoat { get; init; }

    public Model? Carries => body.Tool;
    public SceneObject Object => body.Object;
    public Vector3 Place => body.Position;

    public bool IsIndoors { get; private set; }
    public bool HasDoor => door != null;

    private bool IsShaken => shaken < Reactions.StraightenUp.Seconds;

    /// <summary>Into the nearest house.</summary>
    public bool GoesIn { get; set; }

    /// <summary>Seconds that he stays in once the streets are open.</summary>
    public float Lingers { get; set; }

    public void HeadFor(Vector2? door) => this.door = door;

    /// <summary>He reels, loses a button, and puts his collar straight. That is all.</summary>
    public void TakeBlow(Vector3 from)
    {
        Object.Yaw = Euler.Yaw(from - Place);
        shaken = 0;
        ParticleQueue.Emit(dust, body.Joint(Bone.Chest), 5);
        ParticleQueue.Emit(button, body.Joint(Bone.Chest), 1, Object.Forward * 1.2f + Object.Right * 0.8f);
    }

    /// <summary>He gives way to whoever comes towards him, keeping left, and walks slower behind others.</summary>
    public void MakeRoom(Vector2 fromOther, Vector3 othersWay)
    {
        if (IsShaken || door is { } goal && Vector2.Distance(goal, new(Place.X, Place.Z)) < Doorstep) return;
        float distance = fromOther.Length(), step = SideStep * GameTime.Delta;
        if (distance is < Apart and > 0.01f) Shift(fromOther * ((Apart - distance) / 2 / distance));
        var ahead = new Vector2(Object.Forward.X, Object.Forward.Z);
        var left = new Vector2(-ahead.Y, ahead.X);
        float aside = Vector2.Dot(fromOther, left);
        bool isBefore = Vector2.Dot(fromOther, ahead) < -0.5f * distance;
        isHeldUp |= isBefore && distance < Reach;
        var way = distance is < Girth and > 0.01f ? fromOther / distance : default;
        if (isBefore && MathF.Abs(aside) < Girth && Vector3.Dot(othersWay, Object.Forward) < 0.5f) way += aside < -0.15f ? -left : left;
        if (way != default) Shift(way * step);
    }

    /// <summary>A fight is given room, so that those who take part in it can be told from those who don't.</summary>
    public void StandBack(Vector3 fight, float distance)
    {
        var away = (Place - fight) with { Y = 0 };
        float now = away.Length();
        bool isDoorThere = door is { } goal && Vector2.Distance(goal, new(fight.X, fight.Z)) < distance;
        if (IsIndoors || isDoorThere || now > distance || now < 0.01f) return;
        away *= MathF.Min(Retreat * GameTime.Delta, distance - now) / now;
        Shift(new(away.X, away.Z));
    }

    private void Shift(Vector2 by)
    {
        var to = Place + new Vector3(by.X, 0, by.Y);
        if (NavQuery.Nearest(to, 0.3f, out _)) Object.Position = to;
    }

    public void ComeOut()
    {
        IsIndoors = GoesIn = false;
        door = null;
    }

    /// <summary>A step on his way, or around whoever stands in it.</summary>
    /// <param name="room">How far he keeps from the hero.</param>
    /// <returns>Whether his foot came down.</returns>
    public bool Walk(float speed, Vector3 hero, float room = Room)
    {
        shaken += GameTime.Delta;
        if (IsShaken) return false;
        var at = new Vector2(Place.X, Place.Z);
        var way = (door ?? Target(at, new(hero.X, hero.Z), room)) - at;
        if (door != null && way.Length() < Threshold)
        {
            IsIndoors = true;
            return false;
        }
        way = Around(Vector2.Normalize(way), at - new Vector2(hero.X, hero.Z), room);
        float step = speed * (isHeldUp ? HeldUp : 1) * GameTime.Delta, before = walked;
        isHeldUp = false;
        at = Beside(at + way * step, new(hero.X, hero.Z));
        walked += step;
        Object.Position = new(at.X, 0, at.Y);
        Object.Yaw += Math.Clamp(Turn(Euler.Yaw(new(way.X, 0, way.Y))), -DegreesPerSecond * GameTime.Delta, DegreesPerSecond * GameTime.Delta);
        return (int)(before / Stride * 2) != (int)(walked / Stride * 2);
    }

    /// <summary>Turns his head that far towards the hero.</summary>
    public void LookAt(Vector3 hero, float amount)
    {
        float wanted = amount * Math.Clamp(Turn(Euler.Yaw(hero - Place)), -WidestLook, WidestLook);
        glance = float.Lerp(glance, wanted, MathF.Min(1, 6 * GameTime.Delta));
    }

    /// <summary>In real time. He is back as softly.</summary>
    public void LeaveThePicture(bool leaves)
    {
        const float Seconds = 0.4f;
        if (leaves || body.Fade > 0) body.Fade = Math.Clamp(body.Fade + (leaves ? 1 : -1) * GameTime.RealDelta / Seconds, 0, 1);
    }

    public void Show(bool isSeen) => body.Enabled = isSeen && !IsIndoors;

    public void Fill(Pose pose)
    {
        Gaits.Walk.Sample(walked / Stride * Gaits.Walk.Seconds, pose);
        Postures.LookAside(pose, glance);
        if (!IsShaken) return;
        walking.Copy(pose);
        Reactions.StraightenUp.Sample(shaken, pose);
        float amount = MathF.Min(1, MathF.Min(shaken / SecondsToReel, (Reactions.StraightenUp.Seconds - shaken) / SecondsToWalkOn));
        pose.Mix(walking, pose, amount);
    }

    /// <summary>The next point on his way, beyond the hero if he stands on it: before him all would wait for each other.</summary>
    private Vector2 Target(Vector2 at, Vector2 hero, float room)
    {
        float end = along + route.Length;
        while (true)
        {
            var (point, ahead) = route[along];
            var target = point + new Vector2(ahead.Y, -ahead.X) * aside;
            if (Vector2.Distance(target, at) > Lead && Vector2.Distance(target, hero) > room || along > end) return target;
            along += 0.25f;
        }
    }

    private static Vector2 Around(Vector2 way, Vector2 fromHero, float room)
    {
        float distance = fromHero.Length();
        if (distance < 0.01f || distance > room || Vector2.Dot(way, fromHero) > 0) return way;
        var side = new Vector2(way.Y, -way.X);
        if (Vector2.Dot(side, fromHero) < 0) side = -side;
        return Vector2.Normalize(way * 0.4f + side);
    }

    /// <summary>Whoever is run into gives way by as much as the two would share.</summary>
    private static Vector2 Beside(Vector2 at, Vector2 hero)
    {
        float distance = Vector2.Distance(at, hero);
        return distance is > Touch or < 0.01f ? at : hero + (at - hero) * (Touch / distance);
    }

    /// <summary>The shorter turn to that heading.</summary>
    private float Turn(float yaw) => Euler.Between(Object.Yaw, yaw);
}
