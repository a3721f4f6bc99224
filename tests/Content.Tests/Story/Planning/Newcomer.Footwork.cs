namespace Tavrel.Content.Tests.FirstHour;

/// <summary>He who plans ahead also fights with care: he steps away from slow and heavy blows, and knows when to leave.</summary>
internal sealed partial class Newcomer
{
    /// <summary>Lighter blows he takes as they come.</summary>
    private const int HeavyBlow = 15;

    /// <summary>The share of a blow's wind-up that passes before he has seen it coming.</summary>
    private const float Reaction = 0.25f;

    /// <summary>A mini-boss comes for whoever stays four minutes.</summary>
    private const float MinutesUnnoticed = 3.5f;

    private Vector3 lastSnag;

    private EnemyCharacterController? Threat => !PlansAhead ? null : Hunters.FirstOrDefault(hunter => hunter.HitDamage >= HeavyBlow
        && Away(hunter) < 3 && hunter.movementController!.animator is { StateTag: "WindUp", Progress: > Reaction and < 0.7f });

    /// <summary>Too weak for what comes to those who stay.</summary>
    private bool HasOverstayed(float minutes) =>
        PlansAhead && minutes > MinutesUnnoticed && (State.HP + Provisions("Health") < 190 || !IsArmed);

    /// <summary>On his way out he outruns what he can't beat.</summary>
    private bool Flees =>
        PlansAhead && Hunters.Where(hunter => Away(hunter) < 7).Any(hunter => !CanBeat(hunter)) && State.HP + Provisions("Health") < 130;

    /// <summary>One who strikes from further off than the hero's weapon finds him.</summary>
    private EnemyCharacterController? Sniper => PlansAhead && Hero.movementController.State == BaseMovementController.CharacterState.Idle
        && Hunters.MinBy(Away) is { } nearest && Away(nearest) > 3 && nearest.movementController!.animator.StateTag == "WindUp" ? nearest : null;

    private void CloseIn(EnemyCharacterController on) =>
        Go(() => on.Position, Within(4, () => on == null || on.IsDead || Away(on) < 1.8f), on.KindName);

    /// <summary>Twice in vain from the same spot is enough.</summary>
    private void GiveUpIfPinned(string what)
    {
        bool isPinned = Vector3.Distance(lastSnag, Hero.Position) < 0.5f;
        lastSnag = isPinned ? default : Hero.Position;
        Assert.False(isPinned, $"pinned in {game.Here} at {Hero.Position:0.0}, {what}");
    }

    private static bool IsByAWayOut(Vector3 spot) =>
        World.FindAll<LocationExit>().Concat<Component>(World.FindAll<LocationTransition>()).Any(way => Vector3.Distance(way.Position, spot) < 5);

    private void StepAway(EnemyCharacterController from)
    {
        var away = Euler.Direction(from.Position, Hero.Position);
        var place = ((float[])[0, 50, -50, 100, -100]).Select(turn => Hero.Position + Vector3.Transform(away, Euler.Of(turn)) * 3.5f)
            .FirstOrDefault(spot => NavQuery.Nearest(spot, 0.4f, out _)
                && !IsByAWayOut(spot),
                Hero.Position);
        Go(() => place, Within(1.2f, () => from == null || from.movementController!.animator.StateTag != "WindUp"), "safety");
        Diary.Count("steps away");
    }

    /// <summary>In a fight, a weapon that has broken or a pocket that is empty is worth a look into the bag.</summary>
    private static InventoryItemBase? SpareWeapon => Weapon == null ? Bag.Held.Where(item => Punch(item) > 0).MaxBy(Worth) : null;

    private static InventoryItemBase? SpareDressing => InventoryManager.GetCurrentSkillbarItem() == null
        ? Bag.Held.Where(item => Helps(item, "Health")).MaxBy(item => Points(item, "Health")) : null;

    private bool IsShortHanded => PlansAhead && (SpareWeapon != null || SpareDressing != null);

    private void Refit()
    {
        if (SpareWeapon is { } weapon) Handle("right", weapon);
        if (SpareDressing is { } dressing) Handle("drag", dressing, " to UI_Item_Pocket");
        CloseBag();
    }
}
