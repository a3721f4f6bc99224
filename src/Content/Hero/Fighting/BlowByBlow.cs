namespace Tavrel.Content.Hero;

/// <summary>
/// Enemies round the hero strike one after the other, so that he can see each blow come and step out of it. The others stand poised a step
/// further off, as all do while he is down or has just been spoken to. Those who shoot aim in turn. A charge or a slam has the moment to itself.
/// </summary>
internal sealed class BlowByBlow : Component
{
    private const float Gap = 0.75f, AfterAShot = 0.3f, AfterASlam = 1.2f, QuickestWindUp = 0.65f,
        Beside = 4, ToFindHisFeet = 0.3f, SecondsToCalm = 1, BetweenSlams = 0.15f;

    private readonly List<Animator> arms = [], guns = [];

    /// <summary>Those who stand by somebody other than the hero, and strike at him.</summary>
    private readonly List<EnemyMovementController> elsewhere = [];
    private PlayerMainCharacterController hero = null!;
    private SurroundSlots slots = null!;

    /// <summary>Before then, no further blow may land, and no further shot may be raised.</summary>
    private double clear, clearOfShots;

    /// <summary>Whose blow keeps it clear. If he falls first, the next one's turn has come.</summary>
    private EnemyCharacterController? striker;

    /// <summary>The place that he is in, and whether gunmen shoot together there, and load together.</summary>
    private LocationSettings? known;
    private bool areDrilled;

    private double struckAt = -SecondsToCalm;

    /// <summary>Somebody beside the hero strikes, or is about to.</summary>
    public bool IsAtCloseQuarters => GameTime.Now < struckAt + SecondsToCalm;

    protected override void Started()
    {
        hero = Object.Need<PlayerMainCharacterController>();
        slots = Object.Need<SurroundSlots>();
    }

    protected override void Frame()
    {
        arms.Clear();
        guns.Clear();
        elsewhere.Clear();
        if (LocationSettings.Instance is not { } place) return;
        if (striker.OrNone() is { IsDead: true })
        {
            striker = null;
            clear = Math.Min(clear, GameTime.Now + QuickestWindUp);
        }
        if (place != known) (known, areDrilled) = (place, World.Find<Drill>() != null);
        if (Camera.Main is { Object.Forward: var view }) slots.KeptFree = -Vector2.Normalize(new(view.X, view.Z)); // not from where it is: it shakes
        bool isThreatened = hero.IsOffGuard || RushAttack.IsAnyUnderWay;
        if (hero.IsOffGuard)
        {
            KeepClear(QuickestWindUp);
            clearOfShots = Math.Max(clearOfShots, GameTime.Now + ToFindHisFeet); // nobody shoots at him meanwhile either
        }
        foreach (var one in place.EnemyBaseControllers)
        {
            if (one is not EnemyCharacterController { IsDead: false, movementController: { } legs } foe) continue;

            // Whoever notices him only now, or has just come, may stand beside him already, and so begins poised.
            bool isAfterSomebody = legs.isHunting && legs.characterToHunt != null;
            one.animator.SetBool(EnemyStates.Waits, !isAfterSomebody && one.animator.StateTag != EnemyStates.Poised);
            if (!isAfterSomebody) continue;
            if (PlayerMainCharacterController.IsAddressed && legs.characterToHunt == hero) legs.CallOff();
            isThreatened |= legs.Threatens(hero);
            Follow(foe, legs);
        }
        if (isThreatened) HoldSlams(place);
        TakeTurns();
        foreach (var legs in elsewhere) legs.animator.SetBool(EnemyStates.Waits, IsAnothersTurn(legs));
    }

    /// <summary>Round anybody else, too, one arm goes up at a time.</summary>
    private bool IsAnothersTurn(EnemyMovementController one)
    {
        arms.Clear();
        foreach (var legs in elsewhere)
        {
            if (legs.characterToHunt != one.characterToHunt) continue;
            if (legs != one && legs.IsRaised) return true;
            arms.Add(legs.animator);
        }
        return arms.Count > 1 && one.animator != LongestPoised(arms);
    }

    /// <summary>What he has raised keeps the next moments clear, and whoever is after the hero waits for his turn.</summary>
    private void Follow(EnemyCharacterController one, EnemyMovementController legs)
    {
        var arm = one.animator;
        bool isBeside = legs.distanceToPlayer <= Beside, isAfterHero = legs.characterToHunt == hero, isWindingUp = arm.StateTag == "WindUp";
        if (legs.Shoots && isAfterHero)
        {
            guns.Add(arm);
            if (isWindingUp && !areDrilled) clearOfShots = Math.Max(clearOfShots, GameTime.Now + legs.LandsIn);
        }
        if (arm.StateName == RushAttack.Turns) KeepClear(QuickestWindUp); // what he does next is for the hero, too
        if (arm.StateTag == "Slam" && legs.Threatens(hero))
        {
            KeepClear(legs.LandsIn + AfterASlam); // some run first
            clearOfShots = GameTime.Now + legs.LandsIn;
        }
        else if (isBeside && isWindingUp || legs.Threatens(hero))
        {
            KeepClear(legs.LandsIn + (isBeside ? Gap : AfterAShot));
            striker = one;
        }
        if (!isAfterHero && !legs.Shoots && Vector3.Distance(legs.Position, legs.characterToHunt!.Position) <= Beside) elsewhere.Add(legs);
        if (!isBeside || !isAfterHero || legs.CloseAttackRange > Beside) return;
        arms.Add(arm);
        if (isWindingUp || arm.StateTag == EnemyStates.Poised) struckAt = GameTime.Now;
    }

    /// <summary>Of those beside him one strikes after the other, and of those who shoot one aims after the other.</summary>
    private void TakeTurns()
    {
        Animator? next = LongestPoised(arms), nextGun = LongestPoised(guns);
        float betweenShots = areDrilled || guns.Count < 2 ? 0 : Gap; // or two of them would keep him under fire without a pause
        foreach (var gun in guns) gun.SetBool(EnemyStates.Waits, GameTime.Now < clearOfShots + betweenShots || !areDrilled && gun != nextGun);
        bool isClear = GameTime.Now + QuickestWindUp > clear; // not yet in the moment in which it is kept clear
        foreach (var arm in arms) arm.SetBool(EnemyStates.Waits, !isClear || arms.Count > 1 && arm != next);
    }

    private static Animator? LongestPoised(List<Animator> all)
    {
        Animator? longest = null;
        float most = -1;
        foreach (var one in all)
        {
            float passed = one.Progress * one.Length;
            if (one.StateTag == EnemyStates.Poised && passed > most) (longest, most) = (one, passed);
        }
        return longest;
    }

    /// <summary>Those who wait don't all begin in the same moment.</summary>
    private static void HoldSlams(LocationSettings place)
    {
        float wait = 0;
        foreach (var one in place.EnemyBaseControllers)
        {
            if (one is not EnemyCharacterController { IsDead: false, movementController: { isHunting: true } legs }) continue;
            foreach (var special in legs.SpecialAttacksList)
                if (special is SlamAttack { isPerforming: false } slam) slam.HoldBack(wait += BetweenSlams);
        }
    }

    private void KeepClear(float seconds) => clear = Math.Max(clear, GameTime.Now + seconds);
}
