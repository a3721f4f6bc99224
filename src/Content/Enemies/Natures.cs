namespace Tavrel.Content.Enemies;

/// <summary>The sounds that one makes; none where a name is empty.</summary>
internal sealed record Voice(string Mutter, string Notice, string Threat, string Hurt, string Death)
{
    public static Voice Of(string who) => new($"{who}-idle", $"{who}-notice", $"{who}-attack", $"{who}-hurt", $"{who}-death");
}

/// <summary>How a breed looks, moves and sounds.</summary>
/// <param name="Stride">Metres that one round of its gait covers.</param>
/// <param name="Idles">The first is also how it stands between two blows.</param>
/// <param name="Impact">The sound of its blow.</param>
internal sealed record Nature(Clip Gait, float Stride, Clip[] Idles, Blow[] Blows, Voice Voice, string Impact)
{
    /// <summary>One of the late shift has an outfit; a beast has a model of its own and a way to build it again.</summary>
    public Outfit? Outfit { get; init; }
    public (CreatureModel Model, Func<MeshKit> Build, float Size) Beast { get; init; }

    /// <summary>Laid over its standing and walking while it hunts.</summary>
    public Pose Hunting { get; init; } = new();
}

internal static class Natures
{
    private static readonly Pose Reaching = new() { ArmL = (52, 4), ElbowL = -8, ArmR = (62, 6), ElbowR = 6, Head = (-6, 10) },
        Looming = new() { Chest = 8, ArmL = (26, 20), ElbowL = 36, ArmR = (26, 20), ElbowR = 36 },
        Prowling = new() { Neck = 20, Head = -20, Tail = 26 };

    public static Nature Of(Breed breed, Trade trade) => breed switch
    {
        Breed.Walker => Walker(trade),
        Breed.Runner => new(Gaits.Run, 2.4f, [Idles.Fidget, Idles.CheckWatch], [Blows.Jab, Blows.Swipe], Voice.Of("runner"), "hit-punch")
            { Outfit = Cast.Runner },
        Breed.Cook => new(Gaits.Stomp, 1.25f, [Idles.Sway, Idles.Stir], [Blows.Overhead, Blows.Belly], Voice.Of("cook"), "hit-club")
            { Outfit = Cast.Cook, Hunting = Looming },
        Breed.Spitter => new(Gaits.Lurch, 1.7f, [Idles.Sway, Idles.Cough], [Blows.Spit], Voice.Of("drowned"), "step-water")
            { Outfit = Cast.Drowned, Hunting = new() { Neck = 10, Head = -16, ArmL = (-50, 18), ArmR = (-24, 18) } },
        Breed.Bruiser => new(Gaits.Stomp, 1.25f, [Idles.Sway, Idles.Heave], [Blows.Swipe, Blows.Overhead, Blows.Haymaker],
            Voice.Of("docker"), "hit-club") { Outfit = Cast.Docker, Hunting = Looming },
        Breed.Rat => new(Gaits.Scurry, 0.9f, [Postures.Stand, Idles.Sniff, Idles.SitUp], [Blows.Pounce],
            new("rat-squeak", "rat-squeak", "rat-squeak", "rat-hurt", "rat-hurt"), "hit-blade")
            { Beast = (Rat.Model, Rat.Build, 1.2f), Hunting = new() { Tail = 24 } },
        Breed.Wolf => new(Gaits.Trot, 1.9f, [Postures.Stand, Idles.Graze, Idles.Howl], [Blows.Snap, Blows.Pounce],
            new("", "dog-bark", "dog-growl", "dog-whine", "dog-whine"), "hit-blade") { Beast = (Wolf.Model, Wolf.Build, 1), Hunting = Prowling },
        Breed.Crocodile => new(Gaits.Crawl, 1.4f, [Postures.Stand, Idles.Bask], [Blows.Chomp, Blows.Chomp, Blows.TailSweep],
            new("", "crocodile-hiss", "crocodile-hiss", "crocodile-hurt", "crocodile-hurt"), "crocodile-snap")
            { Beast = (Crocodile.Model, Crocodile.Build, 0.9f), Hunting = new() { Neck = -8 } },
        _ => new(Gaits.Trot, 1.6f, [Idles.Graze], [], new("goat", "goat", "", "", "goat"), "") { Beast = (Goat.Model, Goat.Build, 1) },
    };

    /// <summary>Each goes on with his work, and strikes with what he works with.</summary>
    private static Nature Walker(Trade trade)
    {
        var (outfit, work, voice) = trade switch
        {
            Trade.Woodcutter => (Cast.Woodcutter, Idles.Hew, "cadaver"),
            Trade.Miner => (Cast.Miner, Idles.Hew, "cadaver"),
            Trade.Storeman => (Cast.Storeman, Idles.Count, "clerk"),
            Trade.Patient => (Cast.Patient, Idles.Cough, "cadaver"),
            Trade.Clerk => (Cast.Clerk, Idles.Count, "clerk"),
            _ => (Cast.Bather, Idles.Swim, "cadaver"),
        };
        bool hasTool = outfit.Tool != null;
        return new(Gaits.Lurch, 1.7f, [Idles.Sway, work, work], [hasTool ? Blows.Overhead : Blows.Claw, Blows.Swipe], Voice.Of(voice),
            hasTool ? "hit-club" : "hit-punch") { Outfit = outfit, Hunting = Reaching };
    }
}
