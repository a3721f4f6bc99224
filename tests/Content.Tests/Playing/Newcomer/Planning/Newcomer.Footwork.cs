namespace Tavrel.Content.Tests.Playing;

/// <summary>Who has been told that he can steps away from heavy blows. He who plans ahead also knows when to leave.</summary>
internal sealed partial class Newcomer
{
    /// <summary>Lighter blows he takes as they come.</summary>
    private const int HeavyBlow = 11;

    /// <summary>The share of a blow's wind-up that passes before he has seen it coming.</summary>
    private const float Reaction = 0.25f;

    /// <summary>A mini-boss comes for whoever stays four minutes.</summary>
    private const float MinutesUnnoticed = 3.5f;

    private Vector3 lastSnag;

    private bool KnowsToStep => PlansAhead || isCareful && PlayerPrefsX.GetBool("Hint_StepBack");

    private EnemyCharacterController? Threat => !KnowsToStep ? null : Hunters.FirstOrDefault(hunter => IsOnMarkedGround(hunter)
        || hunter.HitDamage >= HeavyBlow && Away(hunter) < 3
        && hunter.movementController!.animator is { StateTag: "WindUp", Progress: > Reaction and < 0.7f });

    /// <summary>Whether he stands in a lane down which somebody is about to run, or in the ring of a slam.</summary>
    private static bool IsOnMarkedGround(EnemyCharacterController marker)
    {
        if (marker.animator is not { StateTag: "Slam", Progress: > Reaction }) return false;
        if (marker.Object.Get<LeapAttack>() is { } leap) return leap.Marks(Hero.Position);
        var from = Hero.Position - marker.Position;
        float length = marker.Object.Get<SlamAttack>() switch { RushAttack rush => rush.Length, ThrowAttack => ThrowAttack.Length, _ => 0 };
        if (length == 0) return from.Length() < 3;
        return from.Length() < length + 0.5f && MathF.Abs(Vector3.Dot(from, marker.Object.Right)) < RushAttack.HalfWidth + 0.2f;
    }

    private static bool MarksALane(EnemyCharacterController enemy) => enemy.Object.Get<SlamAttack>() is RushAttack or ThrowAttack;

    /// <summary>Too weak for what comes to those who stay.</summary>
    private bool HasOverstayed(float minutes) =>
        PlansAhead && minutes > MinutesUnnoticed && (State.HP + Provisions("Health") < 190 || !IsArmed || avoidsFights);

    /// <summary>On his way out he outruns what he can't beat.</summary>
    private bool Flees =>
        PlansAhead && Hunters.Where(hunter => Away(hunter) < 7).Any(hunter => !CanBeat(hunter)) && State.HP + Provisions("Health") < 130;

    /// <summary>One who strikes from further off than the hero's weapon finds him, or from behind something that he has to go round.</summary>
    private EnemyCharacterController? Sniper => PlansAhead && Hunters.MinBy(Away) is { } nearest && Away(nearest) > 3
        && (Hero.enemyTarget == null || Hero.movementController.State == BaseMovementController.CharacterState.Idle
            && nearest.movementController!.animator.StateTag == "WindUp") ? nearest : null;

    private void CloseIn(EnemyCharacterController on) =>
        Go(() => on.Position, Within(4, () => on == null || on.IsDead || Away(on) < 1.8f), on.KindName);

    /// <returns>Whether no blow of his has told for a while. It has to be asked in every frame.</returns>
    private Func<bool> WatchForStalemate()
    {
        double since = GameTime.Now;
        float last = 0;
        return () =>
        {
            float health = Hunters.Sum(hunter => hunter.Health);
            if (health != last) since = GameTime.Now;
            last = health;
            return PlansAhead && GameTime.Now - since > 8;
        };
    }

    /// <summary>Something stands between the two, or the other is out of reach.</summary>
    private void BreakStalemate()
    {
        if (Hunters.MinBy(Away) is not { } foe) return;
        Diary.Note($"STALEMATE in {game.Here} at {Hero.Position:0.0} with {foe.KindName} at {foe.Position:0.0} in {foe.animator.StateName}, "
            + $"{foe.DistanceToPlayer:0.0} m on foot; he strikes at {Hero.enemyTarget.OrNone()?.Name ?? "nobody"}");
        CloseIn(foe);
    }

    /// <summary>Twice in vain from the same spot is enough.</summary>
    private void GiveUpIfPinned(string what)
    {
        bool isPinned = Vector3.Distance(lastSnag, Hero.Position) < 0.5f;
        lastSnag = isPinned ? default : Hero.Position;
        Assert.False(isPinned, $"pinned in {game.Here} at {Hero.Position:0.0}, {what}");
    }

    private static IEnumerable<Component> WaysOut => World.FindAll<LocationExit>().Concat<Component>(World.FindAll<LocationTransition>());

    private static bool IsByAWayOut(Vector3 spot) => WaysOut.Any(way => Vector3.Distance(way.Position, spot) < 5);

    /// <summary>Where he has run on the spot for two seconds, he tries to the right, and the next time to the left.</summary>
    private static Func<Vector3, Vector3> PastBodies()
    {
        var last = Hero.Position;
        double since = GameTime.Now, until = 0;
        float turn = -80;
        return ahead =>
        {
            if (GameTime.Now - since > 2)
            {
                if (Vector3.Distance(last, Hero.Position) < 0.4f)
                {
                    until = GameTime.Now + 0.8;
                    turn = -turn;
                }
                last = Hero.Position;
                since = GameTime.Now;
            }
            return GameTime.Now < until ? Vector3.Transform(ahead, Euler.Of(turn)) : ahead;
        };
    }

    private static Func<Vector3, Vector3> Detours(Vector3 goal)
    {
        var pastBodies = PastBodies();
        var pastWaysOut = PastWaysOut(goal);
        return ahead => pastWaysOut(pastBodies(ahead));
    }

    /// <summary>The shortest way may lead through the mouth of a cave, or over the edge of the place.</summary>
    private static Func<Vector3, Vector3> PastWaysOut(Vector3 goal)
    {
        static bool Holds(Collider way, Vector3 spot) =>
            MathF.Abs(spot.X - way.Position.X) < way.Size.X / 2 + 0.7f && MathF.Abs(spot.Z - way.Position.Z) < way.Size.Z / 2 + 0.7f;
        var shunned = WaysOut.Select(way => way.Object.Get<Collider>()).OfType<Collider>()
            .Where(way => Vector3.Distance(way.Position, goal) > 0.5f).ToList();
        return ahead =>
        {
            if (!shunned.Exists(way => Away(way) < way.Size.Length() + 2) || ahead.Length() < 0.01f) return ahead;
            var steps = ((float[])[0, 30, -30, 60, -60, 90, -90, 120, -120])
                .Select(turn => Vector3.Transform(Vector3.Normalize(ahead), Euler.Of(turn)));
            return steps.FirstOrDefault(step => !shunned.Exists(way => Holds(way, Hero.Position + step * 0.6f)), ahead);
        };
    }

    private void StepAway(EnemyCharacterController from)
    {
        var away = Euler.Direction(from.Position, Hero.Position);
        bool runs = from.animator.StateTag == "Slam" && MarksALane(from);
        var place = (runs ? (float[])[90, -90] : [0, 50, -50, 100, -100]).Select(turn => Hero.Position + Vector3.Transform(away, Euler.Of(turn)) * 3.5f)
            .FirstOrDefault(spot => NavQuery.Nearest(spot, 0.4f, out _)
                && !IsByAWayOut(spot),
                Hero.Position);
        Go(() => place, Within(1.2f, () => from == null || from.animator.StateTag is not ("WindUp" or "Slam")), "safety");
        Diary.Count("steps away");
    }

    /// <summary>In a fight, a weapon that has broken or a pocket that is empty is worth a look into the bag.</summary>
    private static InventoryItemBase? SpareWeapon => Weapon == null ? Bag.Held.Where(item => Punch(item) > 0).MaxBy(Worth) : null;

    private static InventoryItemBase? SpareDressing => InventoryManager.GetCurrentSkillbarItem() == null
        ? Bag.Held.Where(item => Helps(item, "Health")).MaxBy(item => Points(item, "Health")) : null;

    /// <summary>A rash one does what the screen says: it names the key when his weapon has broken, and when he is handed one for this fight.</summary>
    private bool IsShortHanded => PlansAhead ? SpareWeapon != null || SpareDressing != null
        : !isCareful && (Hero.WeaponTurns.Spare != null || Hero.WeaponTurns.IsOffered);

    private void Refit()
    {
        if (!isCareful)
        {
            game.Press(GameKeys.Draw);
            return;
        }
        if (SpareWeapon is { } weapon) Handle("right", weapon);
        if (SpareDressing is { } dressing) Handle("drag", dressing, " to UI_Item_Pocket");
        CloseBag();
    }
}
