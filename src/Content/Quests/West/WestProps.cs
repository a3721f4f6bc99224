using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Quests;

/// <summary>The things of the story between the fence and the Toll.</summary>
internal static partial class QuestProps
{
    /// <summary>The AGR's: slate blue, with a yellow strap and its papers half out.</summary>
    public static readonly Model DispatchCase = new(() => new MeshKit(41).Paint(Slate).Box(new(0, 0.1f, 0), new(0.62f, 0.2f, 0.46f), 0.04f)
        .Paint(Mustard).Box(new(0, 0.11f, 0), new(0.1f, 0.23f, 0.48f)).Shine(Paper, 0.3f).Box(new(0.12f, 0.03f, 0.42f), new(0.36f, 0.02f, 0.46f))
        .Box(new(-0.3f, 0.02f, 0.6f), new(0.4f, 0.02f, 0.3f)), loose: true);

    /// <summary>A steel cabinet under a mast, with a red lamp.</summary>
    public static readonly Model Relay = new(() =>
    {
        var kit = new MeshKit(42).Paint(Olive).Box(new(0, 0.55f, 0), new(0.8f, 1.1f, 0.5f), 0.03f)
            .Paint(Charcoal).Box(new(0, 0.6f, 0.25f), new(0.6f, 0.7f, 0.03f)).Paint(Steel).Tube(new(0.25f, 1, 0), new(0.25f, 3.6f, 0), 0.05f, 0.03f);
        for (int i = 0; i < 4; i++) kit.Box(new(0.25f, 2.3f + i * 0.32f, 0), new(1.2f - i * 0.22f, 0.04f, 0.04f));
        return kit.Shine(Red).Blob(new(0.25f, 3.7f, 0), new(0.22f), 0, 0).Paint(BarkDark).Blob(new(-0.15f, 1.16f, 0), new(0.5f, 0.2f, 0.45f), 0.3f);
    }, loose: true);

    /// <summary>The Observers': white, with four rotors and one lens.</summary>
    public static readonly Model Drone = new(() =>
    {
        var kit = new MeshKit(43).Paint(Ivory).Lathe(10, (0.15f, 0.2f), (0.3f, 0.55f), (0.45f, 0.4f), (0.58f, 0.1f))
            .Shine(Neon).Blob(new(0, 0.3f, 0.5f), new(0.24f), 0, 0);
        for (int arm = 0; arm < 4; arm++)
            using (kit.At(default, new(0, 45 + arm * 90, 0)))
            {
                kit.Paint(Steel).Tube(new(0, 0.35f, 0.4f), new(0, 0.42f, 0.95f), 0.05f, 0.04f)
                    .Tube(new(0, 0.35f, 0.5f), new(0, 0, 0.65f), 0.025f, 0.025f);
                kit.Paint(Charcoal).Tube(new(0, 0.46f, 0.95f), new(0, 0.48f, 0.95f), 0.36f, 0.36f, 10);
            }
        return kit;
    }, loose: true);

    /// <summary>What comes off a drone.</summary>
    public static readonly Model DroneParts = new(() => new MeshKit(44).Paint(Charcoal).Tube(new(0, 0.02f, 0), new(0, 0.04f, 0), 0.36f, 0.36f, 10)
        .Paint(Ivory).Box(new(0.6f, 0.04f, 0.3f), new(0.5f, 0.06f, 0.34f), 0.02f).Paint(Copper)
        .Tube(new(-0.5f, 0.04f, 0.2f), new(-0.1f, 0.04f, 0.6f), 0.03f, 0.03f),
        loose: true);

    /// <summary>A surveyor's peg, flagged in two colours.</summary>
    public static readonly Model Benchmark = new(() => new MeshKit(45).Paint(Stone).Box(new(0, 0.3f, 0), new(0.5f, 0.6f, 0.5f), 0.04f, 0.7f)
        .Shine(Brass, 0.4f).Tube(new(0, 0.6f, 0), new(0, 0.66f, 0), 0.12f, 0.12f, 8).Paint(Paper)
        .Tube(new(0.3f, 0, 0), new(0.3f, 1.7f, 0), 0.03f, 0.03f)
        .Paint(Red).Box(new(0.48f, 1.58f, 0), new(0.34f, 0.2f, 0.02f)).Paint(Navy).Box(new(0.48f, 1.34f, 0), new(0.34f, 0.2f, 0.02f)), loose: true);

    /// <summary>On a camping stove, and still lit.</summary>
    public static readonly Model Kettle = new(() => new MeshKit(46).Paint(Iron).Box(new(0, 0.2f, 0), new(0.5f, 0.4f, 0.5f), 0.03f)
        .Shine(Flame).Tube(new(0, 0.4f, 0), new(0, 0.46f, 0), 0.16f, 0.2f, 8).Paint(Teal).Lathe(9, (0.46f, 0.24f), (0.66f, 0.24f), (0.8f, 0.08f))
        .Tube(new(0, 0.56f, 0.2f), new(0, 0.76f, 0.38f), 0.05f, 0.03f).Paint(Charcoal).Box(new(0, 0.9f, 0), new(0.05f, 0.04f, 0.34f)), loose: true);

    /// <summary>The pit's own, on a tripod, with a crank.</summary>
    public static readonly Model Siren = new(() =>
    {
        var kit = new MeshKit(47).Paint(Iron);
        for (int leg = 0; leg < 3; leg++)
            using (kit.At(default, new(0, leg * 120, 0))) kit.Tube(new(0, 0, 0.5f), new(0, 1.1f, 0), 0.04f, 0.04f);
        return kit.Paint(Red).Tube(new(0, 1.3f, -0.3f), new(0, 1.3f, 0.1f), 0.28f, 0.28f, 10)
            .Tube(new(0, 1.3f, 0.1f), new(0, 1.3f, 0.8f), 0.14f, 0.48f, 10)
            .Paint(Brass).Tube(new(0, 1.3f, -0.36f), new(0.3f, 1.1f, -0.36f), 0.03f, 0.03f)
            .Tube(new(0.3f, 1.1f, -0.36f), new(0.3f, 1.1f, -0.6f), 0.04f, 0.04f);
    }, loose: true);

    public static readonly Model Kennel = new(() => new MeshKit(48).Paint(Plank).Box(new(0, 0.4f, 0), new(0.9f, 0.8f, 1.1f))
        .Paint(Red).Box(new(0, 1, 0), new(1.1f, 0.42f, 1.3f), taper: 0.15f).Paint(Pitch).Box(new(0, 0.3f, 0.55f), new(0.42f, 0.56f, 0.03f))
        .Paint(Steel).Tube(new(0.5f, 0, 0.9f), new(0.5f, 0.1f, 0.9f), 0.16f, 0.2f, 8), loose: true);

    /// <summary>A dustbin lid on a pole, polished.</summary>
    public static readonly Model SignalMirror = new(() => new MeshKit(49).Paint(Weathered).Tube(default, new(0, 1.5f, 0), 0.04f, 0.035f)
        .Shine(Paints.Sky, 0.5f).Tube(new(0, 1.55f, 0), new(0, 1.6f, 0.04f), 0.42f, 0.42f, 12), loose: true);

    /// <summary>A coil of wire on a stake.</summary>
    public static readonly Model Aerial = new(() => new MeshKit(50).Paint(Weathered).Tube(default, new(0, 1.7f, 0), 0.04f, 0.03f)
        .Paint(Copper).Lathe(8, (1, 0.13f), (1.4f, 0.13f)).Shine(Red).Blob(new(0, 1.76f, 0), new(0.14f), 0, 0), loose: true);

    /// <summary>A striker's red helmet and his sandwich tin.</summary>
    public static readonly Model StrikersKit = new(() => new MeshKit(51)
        .Paint(Red).Lathe(9, (0.02f, 0.3f), (0.06f, 0.22f), (0.22f, 0.17f), (0.28f, 0))
        .Paint(Steel).Box(new(0.45f, 0.06f, 0.1f), new(0.32f, 0.12f, 0.22f), 0.02f), loose: true);
}
