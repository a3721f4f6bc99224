/*
 * Builds the Nature of every breed that wears a Beast model in place of an outfit, from rats to
 * robots. Natures.Of asks OfBeast last, once no other source has known the breed, and then lays
 * the moves of the higher tiers over what it returns. Special and Extra work as a pair: Special
 * holds the clip and its timing, and Extra adds the attack that uses them. A breed with only one
 * of the two would lack either the movement or the attack.
 */
namespace Tavrel.Content.Enemies;

/// <summary>What drank the river, what the Institute built, and what only wants to graze.</summary>
internal static partial class Natures
{
    /// <summary>
    /// A breed without an arm here ends in the exception, since nothing is asked after this.
    /// Concierge starts from the Crocodile's nature and keeps its gait, idles, blows, voice and
    /// hunting pose, so a change to those reaches both; its Beast is replaced whole, size and
    /// lengths included. The first blow of Crocodile, Zikhtel and Headcrab is also the clip of
    /// their run from the third tier on, so the order of Blows matters. Pig, Gull and Goat have no
    /// blows, and nothing may take Blows[0] from them.
    /// </summary>
    private static Nature OfBeast(Breed breed) => breed switch
    {
        Breed.Rat => new(Gaits.Scurry, 0.9f, [Postures.Stand, Idles.Sniff, Idles.SitUp], [Blows.Pounce], Voice.Beast("rat-squeak", "rat-hurt"),
            "hit-blade") { Beast = new(Rat.Model, Rat.Build, 1.2f), Hunting = new() { Tail = 24 } },
        Breed.Wolf => new(Gaits.Trot, 1.9f, [Postures.Stand, Idles.Graze, Idles.Howl], [Blows.Snap, Blows.Pounce],
            new("", "dog-bark", "dog-growl", "dog-whine", "dog-whine"), "hit-blade")
            { Beast = new(Wolf.Model, Wolf.Build, Length: 0.35f, SetBack: 0.1f), Hunting = new() { Neck = 20, Head = -20, Tail = 26 } },
        Breed.Crocodile => new(Gaits.Crawl, 1.4f, [Postures.Stand, Idles.Bask], [Blows.Chomp, Blows.Chomp, Blows.TailSweep],
            Voice.Beast("crocodile-hiss", "crocodile-hurt") with { Mutter = "" }, "crocodile-snap")
            { Beast = new(Crocodile.Model, Crocodile.Build, 0.9f, Length: 0.7f, SetBack: 0.25f), Hunting = new() { Neck = -8 } },
        Breed.Concierge => OfBeast(Breed.Crocodile) with
            { Beast = new(Crocodile.Model, Crocodile.BuildConcierge, 1.35f, Length: 1, SetBack: 0.55f), Stride = 2.1f,
                Special = new(Blows.FromBelow, 2.6f, 2.2f, LeavesOpen: true, Repeats: true), Extra = Specialities.FromBelow },
        Breed.Behemoth => new(Gaits.Trot, 2.2f, [Postures.Stand, Idles.Bask], [Blows.Ram], Voice.Beast("hippo-grunt", "hippo-hurt"), "hit-hammer")
            { Beast = new(Hippo.Model, Hippo.Build, Withers: 0.55f, Length: 0.6f, SetBack: 0.5f),
                Special = new(Blows.Stamp, 1.4f, 1.6f), Extra = Specialities.Slam },
        Breed.Insect => new(Gaits.Scurry, 1, [Postures.Stand, Idles.Sniff], [Blows.Chomp], Voice.Beast("insect-buzz", "shell-cracks"), "hit-stab")
            { Beast = new(Beetle.Model, Beetle.Build) },
        Breed.Zikhtel => new(Gaits.Crawl, 2.4f, [Postures.Stand, Idles.Graze], [Blows.Peck], Voice.Beast("stilt-whine", "shell-cracks"), "hit-stab")
            { Beast = new(Stilt.Model, Stilt.Build) },
        Breed.Headcrab => new(Gaits.Scurry, 0.7f, [Postures.Stand, Idles.Sniff], [Blows.Chomp, Blows.Pounce],
            Voice.Beast("crab-clicks", "shell-cracks"), "crocodile-snap")
            { Beast = new(Crab.Model, Crab.Build, 1.1f, Withers: 0.24f) },
        Breed.Flush => new(Gaits.Crawl, 0.8f, [Postures.Stand, Idles.Bask], [Blows.Gush], Voice.Beast("drain-gurgle", "drain-gurgle"), "step-water")
            { Beast = new(Drain.Model, Drain.Build, 1.15f, Withers: 0.62f), Throws = Missile.Spit("spit"),
                Extra = Specialities.Cloud },
        Breed.Robot => new(Idles.Roll, 1.5f, [Postures.Stand, Idles.Scan], [Blows.Bump], Voice.Beast("robot-beep", "robot-fails"), "hit-hammer")
            { Beast = new(LabTrolley.Model, LabTrolley.Build, Withers: 0.3f), Special = new(Blows.Discharge, 1.25f, 1.8f),
                Extra = Specialities.Discharge },
        Breed.Pig => new(Gaits.Trot, 1.2f, [Idles.Graze, Idles.Sniff], [], Voice.Beast("pig", "pig"), "") { Beast = new(Pig.Model, Pig.Build) },
        Breed.Gull => new(Gaits.Scurry, 0.8f, [Idles.Graze, Idles.Scan], [], Voice.Beast("gull", "gull"), "")
            { Beast = new(Gull.Model, Gull.Build, 1.2f) },
        Breed.Goat => new(Gaits.Trot, 1.6f, [Idles.Graze], [], Voice.Beast("goat", "goat"), "") { Beast = new(Goat.Model, Goat.Build) },
        _ => throw new ArgumentException($"{breed} has no nature."),
    };
}
