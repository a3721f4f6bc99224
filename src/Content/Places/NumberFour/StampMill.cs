using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>The mill lifts its hammer, and lets it fall every eight seconds. Then all pit lamps dim, and dust jumps from the floor.</summary>
internal sealed class StampMill : Component
{
    /// <summary>From one blow to the next.</summary>
    public const float Beat = 8;

    private const float Lift = 1.5f, Falling = 0.22f, Dimmed = 0.8f;

    private static readonly Model frame = Stock.Tall(() =>
    {
        var kit = new MeshKit(2410);
        kit.Repeat(2, 3, (x, _) => kit.Paint(Iron, 0.04f).Cuboid(x, 0, 0, 0.6f, 5, 0.9f, 0.04f).Paint(Rust).Cuboid(x, 0, 0, 1, 0.5f, 1.5f));
        return kit.Paint(Iron).Cuboid(0, 4.6f, 0, 4.2f, 0.7f, 1.1f, 0.05f).Paint(Rust * 0.8f).Cuboid(0, 0, 0, 2.3f, 0.6f, 1.6f, 0.05f)
            .Paint(Leather).Rod(new(-1.9f, 4, 0.5f), new(-3.3f, 0.7f, 0.5f), 0.06f).Rod(new(-2.2f, 4.2f, 0.5f), new(-3.6f, 0.9f, 0.5f), 0.06f)
            .Paint(Iron).Rod(new(-3.4f, 0.8f, 0.2f), new(-3.4f, 0.8f, 0.8f), 0.5f, 10).Paint(Mustard).Letters("NO 4", new(0, 4.95f, 0.57f), 0.4f);
    }, 4.4f, 2.4f, 1.6f), hammer = new(() => new MeshKit(2411).Paint(Steel * 0.8f).Cuboid(0, 0, 0, 1.7f, 1.3f, 1.1f, 0.08f).Paint(Iron)
        .Cuboid(0, 1.3f, 0, 0.5f, 2.2f, 0.4f), tall: true, loose: true);

    private static readonly ParticleStyle dust = new(Ash, Weathered, 0.25f, 0.7f, 1.6f) { Alpha = 0.35f, Soft = 0.8f, Rise = 0.7f, Spread = 1 };

    private readonly List<(PointLight Lamp, float Intensity)> lamps = [];
    private SceneObject weight = null!;
    private ParticleEmitter cloud = null!;
    private double lastBlow, restsUntil;
    private int beats;
    private bool isNeglected;

    /// <summary>Raised with each blow, for those who work to it.</summary>
    public event Action? Fell;

    /// <summary>Lamps of this name dim with each blow.</summary>
    public string LampName { get; set; } = "Pit lamp";

    /// <summary>Its belt is off, and the pit has no beat.</summary>
    public bool IsAtRest => GameTime.Now < restsUntil;

    public static StampMill Put(Site site, Vector2 at)
    {
        var machine = site.Put(frame, at.X, at.Y);
        var weight = machine.Shows(hammer);
        return machine.Add<StampMill>(mill =>
        {
            mill.weight = weight;
            mill.cloud = machine.Emits(dust, 0, new(0, 0.5f, 0.6f), extent: new(4, 0.2f, 3));
        });
    }

    /// <summary>Kyle used to look after it. Without him every third beat is late.</summary>
    private float Late => beats % 3 == 2 && isNeglected ? 1.4f : 0;

    public void StandStill(float seconds) => restsUntil = lastBlow = GameTime.Now + seconds;

    /// <summary>For whoever is looking just now.</summary>
    public void FallIn(float seconds) => lastBlow = GameTime.Now + seconds - Beat - Late;

    protected override void Started()
    {
        lastBlow = GameTime.Now;
        isNeglected = QuestUtilities.IsQuestSuccessful(KyleAndRid.QuestId);
        foreach (var lamp in World.FindAll<PointLight>(inactiveToo: true))
            if (lamp.Name == LampName) lamps.Add((lamp, lamp.Intensity));
    }

    protected override void Frame()
    {
        if (IsAtRest) return;
        float since = (float)(GameTime.Now - lastBlow);
        float beat = Beat + Late;
        if (since >= beat)
        {
            beats++;
            lastBlow = GameTime.Now;
            since = 0;
            Blow();
        }
        float up = since < beat - Falling ? MathF.Min(1, since / (Beat * 0.7f)) : (beat - since) / Falling;
        weight.LocalPosition = new(0, 0.65f + Lift * up, 0);
        float light = MathF.Min(1, 0.35f + since / Dimmed);
        foreach (var (lamp, intensity) in lamps) lamp.Intensity = intensity * light;
    }

    private void Blow()
    {
        SoundSource.PlayAt(Audio.Clip("rock-breaks"), Position);
        cloud.Emit(14);
        Fell?.Invoke();
    }
}
