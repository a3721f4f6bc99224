namespace Tavrel.Content.Enemies;

/// <summary>The sounds that one makes; none where a name is empty.</summary>
internal sealed record Voice(string Mutter, string Notice, string Threat, string Hurt, string Death)
{
    public static Voice Of(string who) => new($"{who}-idle", $"{who}-notice", $"{who}-attack", $"{who}-hurt", $"{who}-death");

    /// <summary>An animal with one call and one cry.</summary>
    public static Voice Beast(string call, string cry) => new(call, call, call, cry, cry);
}

/// <param name="Withers">How far its back is above its spine.</param>
/// <param name="Length">How much further than its girth it keeps others away, to the front and to the back.</param>
/// <param name="SetBack">How far its body is behind its place, so that its muzzle ends before whom it strikes at, and not in him.</param>
internal sealed record Beast(CreatureModel Model, Func<MeshKit> Build, float Size = 1, float Withers = 0.14f, float Length = 0, float SetBack = 0);

/// <summary>What is thrown or spat, what flies up where it strikes, what it leaves on the ground, and its sound.</summary>
internal sealed record Missile(ParticleStyle Flying, ParticleStyle Splash, ParticleStyle Landed, string Sound)
{
    /// <summary>A glob that leaves a puddle.</summary>
    public static Missile Spit(string sound) => new(Signs.Spit, Signs.SpitSplash, ParticleStyle.Stain, sound)
        { Body = Enemies.Spit.Flying, Pool = Enemies.Spit.Puddle };

    public static readonly Missile Stone = new(ParticleStyle.Splinter, ParticleStyle.Splinter, ParticleStyle.Dust, "swing-light") { Body = Thrown.Stone };

    /// <summary>It comes open where it strikes.</summary>
    public static readonly Missile File = new(Signs.Sheets with { Life = 0.5f, Spread = 0.4f, Rise = 0 }, Signs.Sheets, Signs.LoosePage, "paper") { Body = Thrown.File };

    /// <summary>What flies, and what lies there afterwards, for what is more than particles.</summary>
    public Func<SceneObject>? Body { get; private init; }
    public Func<SceneObject>? Pool { get; private init; }
}

/// <summary>The clip of a special attack, and the seconds before and after its moment.</summary>
/// <param name="LeavesOpen">Afterwards it lies there as after a miss, whomever it has hit.</param>
/// <param name="KeepsItsFeet">After a run that has missed it turns round, and is free for its next blow.</param>
/// <param name="Repeats">While the flag "Twice" is set and it has missed, it begins again at once, and lies open only after that.</param>
/// <param name="Runs">Between the two it runs, until a <see cref="RushAttack"/> lets it arrive.</param>
internal sealed record SpecialMove(Blow Blow, float WindUp, float Recovery, bool LeavesOpen = false, bool Runs = false, bool Repeats = false, bool KeepsItsFeet = false);

/// <summary>How a breed runs down its lane. Each has a rhythm of its own: the light ones come again and again, and the heavy ones hurt.</summary>
/// <param name="Recovery">The seconds for which it stands bent over whom it has hit. After a miss it lies a little longer.</param>
/// <param name="Every">The seconds from one run to the next.</param>
/// <param name="Force">What it costs, beside the others' runs.</param>
/// <param name="IsAnswer">It runs only at whoever has shot it.</param>
internal sealed record Run(float WindUp = 1.1f, float Recovery = 2.2f, float Every = 8, float Force = 1, bool IsAnswer = false)
{
    /// <summary>For those whose own blows are fight enough for somebody who comes near.</summary>
    public static readonly Run AtShots = new(Every: 10, Force: 0.7f, IsAnswer: true);

    /// <summary>For those who strike with what they work with: now and then the step back that answers their blows is no answer.</summary>
    public static readonly Run Lunge = new(WindUp: 1, Recovery: 1.8f, Every: 5, Force: 0.9f) { BeginsIt = false };

    /// <summary>Its first move, by which the player tells it from others. Whoever has blows of its own to begin with runs only some seconds later.</summary>
    public bool BeginsIt { get; init; } = true;

    /// <summary>Neighbours differ in it, so that one step aside doesn't answer them all.</summary>
    public RunTrick Trick { get; init; }

    /// <summary>How it crouches, and how it stands over whom it has hit.</summary>
    public Blow Move { get; init; } = Blows.Rush;
}

/// <summary>How a breed looks, moves and sounds.</summary>
/// <param name="Stride">Metres that one round of its gait covers.</param>
/// <param name="Idles">The first is also how it stands between two blows.</param>
/// <param name="Blows">None for one that never fights.</param>
/// <param name="Impact">The sound of its blow.</param>
internal sealed record Nature(Clip Gait, float Stride, Clip[] Idles, Blow[] Blows, Voice Voice, string Impact)
{
    /// <summary>A person has an outfit; a beast has a model of its own.</summary>
    public Outfit? Outfit { get; init; }
    public Beast? Beast { get; init; }

    /// <summary>Laid over its standing and walking while it hunts.</summary>
    public Pose Hunting { get; init; } = new();

    public Missile? Throws { get; init; }

    /// <summary>The guns of each tier, of which he holds one.</summary>
    public ItemName[][] Guns { get; init; } = [];

    public SpecialMove? Special { get; init; }

    /// <summary>Adds what only this breed has; see <see cref="Specialities"/>.</summary>
    public Action<EnemyCharacterController, Species>? Extra { get; init; }

    public bool IsRanged => Throws != null || Guns.Length > 0;

    /// <summary>The same with a jump onto the hero in place of any other special attack.</summary>
    /// <param name="radius">Of the spot that it strikes.</param>
    /// <param name="recovery">The seconds for which it is open after that.</param>
    public Nature AtALeap(Blow leap, float radius, float windUp, float recovery, float every, float force) => this with
    {
        Special = new(leap, windUp + LeapAttack.Flight, recovery, LeavesOpen: true), Extra = Extra + Specialities.Leap(radius, force, every),
    };

    /// <summary>The same with a run in place of any other special attack.</summary>
    /// <param name="besides">What else only this breed has.</param>
    public Nature AtARun(Run run, Action<EnemyCharacterController, Species>? besides = null) => this with
    {
        Special = new(run.Move with { Lands = nameof(RushAttack.RushBegun) }, run.WindUp, run.Recovery, LeavesOpen: true, Runs: true, KeepsItsFeet: run.Trick == RunTrick.KeepsItsFeet),
        Extra = besides + Specialities.Rush(run),
    };
}
