/*
 * Decides how an enemy looks, moves and fights from its breed, trade and tier. Of first finds a
 * basic nature, in which the trade shapes only Walkers, and then lays over it the moves that the
 * tier brings. Natures are records, so each step returns a changed copy. Special and Extra have to
 * change together, as one times the attack that the other adds. AtALeap keeps the Extra that was
 * there, while AtARun drops it unless it is handed over as its second argument.
 */
namespace Tavrel.Content.Enemies;

/// <summary>The nature of each breed. Here the late shift; beasts and the living have files of their own.</summary>
internal static partial class Natures
{
    /// <summary>
    /// Walkers of all trades hunt in Reaching, with one arm higher than the other; Cook, Bruiser
    /// and Overtimer hunt in Looming, which is the same on both sides. A changed number shows on
    /// all who share the pose.
    /// </summary>
    private static readonly Pose Reaching = new() { ArmL = (52, 4), ElbowL = -8, ArmR = (62, 6), ElbowR = 6, Head = (-6, 10) },
        Looming = new() { Chest = 8, ArmL = (26, 20), ElbowL = 36, ArmR = (26, 20), ElbowR = 36 };

    /// <summary>
    /// The order of the arms carries the rules. Those above the first cut, at T3, also serve lower
    /// tiers; those between the cuts begin at T3, and those below the second at T4. A Runner thus
    /// has no run in T1, one of force 0.7 in T2, and from T3 on one of 0.85 that runs back. Bruiser
    /// and Behemoth lose their slam to the run, since their Extra isn't handed on, but a Cook who
    /// leaps still bursts at his death.
    /// </summary>
    public static Nature Of(Breed breed, Trade trade, Tier tier)
    {
        // The first source that knows the breed wins, and the others are not asked. OfBeast must
        // stay last: it throws where the others return null, so a new breed that none of them
        // names fails here at once.
        var nature = Bosses.NatureOf(breed) ?? OfTheLateShift(breed, trade) ?? OfTheLiving(breed) ?? OfBeast(breed);

        // On Little Lull he alone runs at whoever shoots and walks back: belly first. At a newcomer he does it no harder than he strikes.
        if (trade == Trade.Bather) return nature.AtARun(tier == Tier.T1 ? new(Force: 0.6f) : new(), nature.Extra);

        // Nobody slow would last long enough against a hero who walks backwards between his shots. He begins with a crossbow, and from the third tier on he
        // carries guns.
        return breed switch
        {
            Breed.Walker when tier == Tier.T2 => InTheSecondTier(nature, trade),
            Breed.Runner when tier == Tier.T2 => nature.AtARun(new(WindUp: 1, Every: 6, Force: 0.7f)),
            Breed.Walker when tier < Tier.T3 => nature.AtARun(Run.AtShots with { Force = 0.5f }, nature.Extra),
            Breed.Overtimer => nature.AtARun(new()),
            _ when tier < Tier.T3 => nature,
            Breed.Runner => nature.AtARun(new(WindUp: 1, Every: 6, Force: 0.85f) { Trick = RunTrick.RunsBack }),
            Breed.Wolf => nature.AtALeap(Blows.Leap, radius: 1.25f, windUp: 0.9f, recovery: 1.4f, every: 3.5f, force: 0.8f),
            Breed.Wildman => nature.AtALeap(Blows.Vault, radius: 1.5f, windUp: 0.9f, recovery: 2, every: 7, force: 0.8f),
            Breed.Bruiser => nature.AtARun(new(WindUp: 1.3f, Every: 9) { Trick = RunTrick.KeepsItsFeet }),
            Breed.Behemoth => nature.AtARun(new(WindUp: 1.3f, Recovery: 2.6f, Force: 1.2f) { Move = Blows.Ram }),
            Breed.Cook => nature.AtALeap(Blows.Flop, radius: 1.9f, windUp: 1, recovery: 2.8f, every: 4, force: 1),
            Breed.Walker when trade is Trade.Patient or Trade.Clerk => nature.AtARun(Run.AtShots, nature.Extra),
            Breed.Walker when trade == Trade.Storeman => Sweeping(nature, force: 1),
            Breed.Walker or Breed.Striker => nature.AtARun(Run.Lunge, nature.Extra),
            Breed.Crawler or Breed.Crocodile or Breed.Zikhtel or Breed.Headcrab => nature.AtARun(Run.AtShots with { Move = nature.Blows[0] }, nature.Extra),

            _ when tier < Tier.T4 => nature,
            Breed.FastOvertimer => nature.AtARun(new()),
            Breed.Cultist => nature with { Special = new(Blows.Slam, 1.25f, 1.5f), Extra = Specialities.Slam },
            Breed.Guard => nature with { Special = new(Blows.Sweep, 1.3f, 2.4f, LeavesOpen: true), Extra = Specialities.Butt },
            _ => nature,
        };
    }

    /// <summary>The first tier teaches to step out of a blow. In the second each trade has one move to which that alone is no answer, and begins with it.</summary>
    private static Nature InTheSecondTier(Nature nature, Trade trade) => trade switch
    {
        Trade.Miner => nature with { Special = new(Blows.Pound, 1.2f, 2.2f, LeavesOpen: true), Extra = nature.Extra + Specialities.Butt },
        Trade.Clerk => nature with { Special = new(Blows.Pound, 1.1f, 1.8f, LeavesOpen: true), Extra = nature.Extra + Specialities.Throws(Missile.File) },
        Trade.Storeman => Sweeping(nature, force: 0.8f),
        _ => nature.AtARun(Run.AtShots with { Force = 0.5f }, nature.Extra),
    };

    /// <summary>
    /// The force sets the damage: 24 times force times the species' damage factor, cut to a whole
    /// number. With a factor of 1 that is 19 at 0.8, in the second tier, and 24 at 1 from the third
    /// on. The sweep is added to the old Extra, so the party hat stays.
    /// </summary>
    private static Nature Sweeping(Nature nature, float force) =>
        nature with { Special = new(Blows.Sweep, 1.2f, 1.7f, LeavesOpen: true), Extra = nature.Extra + Specialities.Sweep(force) };

    /// <summary>
    /// Null passes the breed on to the living and the beasts. NightGuest brings his run with him at
    /// every tier, and his lantern goes in through AtARun, which would drop an Extra set before it.
    /// </summary>
    private static Nature? OfTheLateShift(Breed breed, Trade trade) => breed switch
    {
        Breed.Walker => Walker(trade),
        Breed.Runner => new(Gaits.Run, 2.4f, [Idles.Fidget, Idles.CheckWatch], [Blows.Jab, Blows.Swipe], Voice.Of("runner"), "hit-punch")
            { Outfit = Cast.Runner },
        Breed.Cook => new(Gaits.Stomp, 1.25f, [Idles.Sway, Idles.Stir], [Blows.Overhead, Blows.Belly], Voice.Of("cook"), "hit-club")
            { Outfit = Cast.Cook, Hunting = Looming, Extra = Specialities.Cloud },
        Breed.Spitter => new(Gaits.Lurch, 1.7f, [Idles.Sway, Idles.Cough], [Blows.Spit], Voice.Of("drowned"), "step-water")
        {
            Outfit = Cast.Drowned, Hunting = new() { Neck = 10, Head = -16, ArmL = (-50, 18), ArmR = (-24, 18) },
            Throws = Missile.Spit("spit"),
        },
        Breed.Bruiser => new(Gaits.Stomp, 1.25f, [Idles.Sway, Idles.Heave], [Blows.Swipe, Blows.Overhead, Blows.Haymaker], Voice.Of("docker"),
            "hit-club")
            { Outfit = Cast.Docker, Hunting = Looming, Special = new(Blows.Slam, 1.35f, 1.4f), Extra = Specialities.Slam },
        Breed.Crawler => new(Idles.Drag, 0.9f, [Postures.Stand, Idles.Grope], [Blows.Grab], Voice.Of("crawler") with { Mutter = "", Notice = "" },
            "hit-punch") { Outfit = Uniforms.Crawler, Extra = Specialities.Trail },
        Breed.Preacher => new(Gaits.Walk, 1.5f, [Idles.Sway, Idles.Preach], [Blows.Throw], Voice.Of("preacher"), "hit-punch")
        {
            Outfit = Uniforms.Preacher, Throws = new(Signs.Pages, Signs.Pages, Signs.LoosePage, "paper"), Special = new(Blows.Ring, 1.9f, 2.2f, LeavesOpen: true),
            Extra = Specialities.Call("handbell", heals: 0.2f),
        },
        Breed.Overtimer => new(Gaits.Walk, 1.5f, [Idles.Sway, Idles.CheckWatch], [Blows.Overhead, Blows.Swipe, Blows.Haymaker], Voice.Of("overtimer"),
            "hit-hammer") { Outfit = Uniforms.Overtimer, Hunting = Looming },
        Breed.FastOvertimer => new(Gaits.Run, 2.4f, [Idles.Fidget, Idles.CheckWatch], [Blows.Jab, Blows.Swipe], Voice.Of("overtimer"), "hit-punch")
            { Outfit = Uniforms.FastOvertimer },
        Breed.NightGuest => new Nature(Gaits.Lurch, 1.7f, [Idles.Sway, Idles.Knock], [Blows.Claw, Blows.Swipe], Voice.Of("guest"), "hit-club")
        {
            Outfit = Uniforms.NightGuest, Hunting = new() { ArmR = (50, 6), ElbowR = 20, HandR = -60 },
        }.AtARun(new(Every: 4.5f), Specialities.Lantern), // so soon again that the player can show what he has learnt
        _ => null,
    };

    /// <summary>Each goes on with his work, and strikes with what he works with.</summary>
    private static Nature Walker(Trade trade)
    {
        (Outfit outfit, Clip work, string voice, Blow[] blows) = trade switch
        {
            Trade.Woodcutter => (Cast.Woodcutter, Idles.Hew, "cadaver", (Blow[])[Blows.Overhead, Blows.Swipe]),
            Trade.Miner => (Cast.Miner, Idles.Hew, "cadaver", [Blows.Overhead]),
            Trade.Storeman => (Cast.Storeman, Idles.Count, "clerk", [Blows.Claw, Blows.Swipe]),
            Trade.Patient => (Cast.Patient, Idles.Cough, "cadaver", [Blows.Claw]),
            Trade.Clerk => (Cast.Clerk, Idles.CheckWatch, "clerk", [Blows.Jab]),
            _ => (Cast.Bather, Idles.Swim, "cadaver", [Blows.Belly, Blows.Swipe]),
        };
        // Whoever holds a tool sounds like a club when he strikes, and the others like a fist. The
        // hat sits in Extra, which is why Of and InTheSecondTier hand on or add to a Walker's
        // Extra and never replace it.
        return new(Gaits.Lurch, 1.7f, [Idles.Sway, work, Idles.Scratch, work, Idles.NodOff], blows, Voice.Of(voice), outfit.Tool != null ? "hit-club" : "hit-punch")
            { Outfit = outfit, Hunting = Reaching, Extra = Specialities.PartyHat };
    }
}
