using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Quests;

/// <summary>
/// Somebody on guard. He walks his beat and counts his steps. On his left he is deaf: who comes low from there isn't noticed. On his right he hears
/// everybody, and before him he looks. Whoever gets back behind cover is lost to him, and he counts on.
/// </summary>
public sealed class SentryMovementController : EnemyMovementController
{
    private const float InSight = 10, OnTheLeft = 3, There = 0.5f, SecondsToTurn = 3, OnGuard = 0.42f, BehindCover = 2.6f, SecondsToLookUp = 0.3f;

    /// <summary>How far he hears, on his right.</summary>
    public const float Hearing = 7;

    private int leg, lastStep;
    private double turnsAt = double.MaxValue;
    private bool hasNoticed;

    /// <summary>The ends of his beat, and the steps that it takes him to get to each.</summary>
    public (Vector3 End, int Steps)[] Beat = [];

    /// <summary>The middle of the ground that he never sees.</summary>
    public Vector3 Cover = new(float.MaxValue);

    public event Action<int>? Stepped;

    /// <summary>The ground on which he hears, shown together with that at which he looks.</summary>
    public SceneObject? ears;

    /// <summary>He has noticed the hero.</summary>
    public event Action? Noticed;

    protected override void Think(PlayerMainCharacterController hero)
    {
        bool comesLow = hero.movementController.isSneaking;
        var way = Euler.Direction(Position, hero.Position);
        bool isBefore = Vector3.Dot(Object.Forward, way) > MathF.Cos(HalfOfView * Euler.Degree), isRight = Vector3.Dot(Object.Right, way) > 0;
        SearchRange = comesLow || isBefore ? InSight : OnTheLeft; // whoever comes low has to be before him as well
        if (Vector3.Distance(hero.Position, Cover) < BehindCover)
        {
            NoticesNobodyUntil = GameTime.Now + SecondsToLookUp;
            if (isHunting) LoseSight();
        }
        if (!hero.IsDead && !NoticesNobody && isRight && !isBefore && Vector3.Distance(Position, hero.Position) < Hearing) HeroSpotted();
        SetPace(isHunting ? 1 : OnGuard);
        base.Think(hero);
        if (isHunting && !hasNoticed) Noticed?.Invoke();
        hasNoticed = isHunting;
        if (!isHunting) Walk();
    }

    protected override void LateFrame()
    {
        base.LateFrame();
        ears?.SetActive(Object.Get<EnemySigns>() is { sight.IsActiveSelf: true });
    }

    /// <summary>Walks the sentry along his beat. He always goes back to the end from which he came.</summary>
    private void Walk()
    {
        var (end, steps) = Beat[leg];
        float left = Vector3.Distance(Position with { Y = 0 }, end with { Y = 0 });
        if (left < There && turnsAt == double.MaxValue)
        {
            turnsAt = GameTime.Now + SecondsToTurn;
            Stepped?.Invoke(steps);
        }
        if (GameTime.Now > turnsAt)
        {
            leg = (leg + 1) % Beat.Length;
            turnsAt = double.MaxValue;
            lastStep = 0;
        }
        characterController.StartPosition = Beat[leg].End;
        if (turnsAt != double.MaxValue) return;
        float whole = Vector3.Distance(Beat[leg].End, Beat[(leg + 1) % Beat.Length].End);
        int step = Math.Min((int)((1 - left / whole) * Beat[leg].Steps), Beat[leg].Steps - 1);
        if (step <= lastStep) return;
        lastStep = step;
        Stepped?.Invoke(step);
    }
}

/// <summary>
/// A sentry isn't killed, he is relieved: by a blow that he doesn't expect, by any blow while he remembers who he is, or by the last one of a fight.
/// In a fight he turns blows aside, but for as long as he is bent over a miss.
/// </summary>
public sealed class SentryCharacterController : EnemyCharacterController
{
    public const string Relieved = "SentryIsRelieved", Unheard = "Unheard", Remembering = "Remembering", Beaten = "Beaten";

    private const string CloudTag = "DevilsBrewToxicCloud";
    private const float SecondsOfMemory = 5;

    /// <summary>Percent of a blow that does nothing while he is on guard against it.</summary>
    private const int TurnedAside = 60;

    private bool isRelieved;

    /// <summary>The sentry has stood still, and knows the hero.</summary>
    public event Action? Remembers;

    /// <summary>Tells in which way, before the message goes out.</summary>
    public event Action<string>? IsRelieved;

    public bool IsRemembering { get; private set; }

    public override string Name => KindName;

    protected override int HeldBack => movementController is { isHunting: true, IsOpen: false } ? TurnedAside : 0;

    public override int TakeDamage(int damage, DamageType tDamage, bool playSound = true, bool isPlayerHit = false, float headshotChance = 0)
    {
        if (isRelieved) return 0;
        bool isExpected = movementController is { isHunting: true };
        Armor = HeldBack;
        if (!IsRemembering && isExpected && AfterArmor(Armor, damage, tDamage) < Health) return base.TakeDamage(damage, tDamage, playSound, isPlayerHit);
        isRelieved = true;
        movementController?.LoseSight();
        if (IsRemembering) IsRelieved?.Invoke(Remembering);
        else IsRelieved?.Invoke(isExpected ? Beaten : Unheard);
        QuestBus.Send(this, Relieved);
        Object.SetActive(false);
        return damage;
    }

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag != CloudTag || IsRemembering || movementController is not { } legs) return;
        IsRemembering = true;
        legs.LoseSight();
        legs.Stop();
        legs.Enabled = false;
        Remembers?.Invoke();
        After(SecondsOfMemory, () =>
        {
            IsRemembering = false;
            legs.Enabled = true;
        });
    }
}
