namespace Tavrel.Content.Tests.Fight;

/// <summary>
/// Fights as one who has understood: he sees a raised blow a quarter of a second late, steps out of it, and strikes when there is time. He lets
/// enemies come through stakes, and doesn't walk into them himself.
/// </summary>
/// <param name="every">Frames from one look to the next, as on a slow machine.</param>
internal sealed class Fencer(Playthrough game, EnemyCharacterController[] foes, int every = 1)
{
    private const float Reaction = 0.25f, Speed = 4, Care = 0.15f, Close = 3.5f, LongWeapon = 2.5f, TooDeep = 1.5f, Step = 1.3f, RoundStakes = 1.3f;

    private readonly Dictionary<EnemyCharacterController, float> seen = [];
    private readonly Vector3[] stakes = [.. World.FindAll<StakesDamage>().Select(static row => row.Position)];
    private int frame;

    private static PlayerMainCharacterController Hero => PlayerMainCharacterController.Instance!;
    private static Key Attack => Controls.Actions[GameKeys.Attack][0];

    /// <summary>Before each frame.</summary>
    public void Decide()
    {
        if (frame++ % every != 0) return;
        Controls.Release(Attack);
        var left = Array.FindAll(foes, foe => !foe.IsDead);
        foreach (var foe in left) seen[foe] = IsWindingUp(foe) ? seen.GetValueOrDefault(foe) + every * Playthrough.Frame : 0;
        if (left.Length == 0 || Hero.movementController.State == BaseMovementController.CharacterState.Attacking) return;

        var near = Array.Find(left, foe => foe == Hero.enemyTargetCharacterController && Hero.GapTo(foe) < Hero.currentWeaponRange)
            ?? left.MinBy(Away)!;
        float ready = Hero.Object.Need<Recovery>().SecondsLeft;
        float swing = ready + Style.Seconds / Hero.currentAttackSpeed, lands = ready + 0.3f / Hero.currentAttackSpeed;
        bool isInReach = Hero.GapTo(near) < Hero.currentWeaponRange - 0.05f, isLast = near.Health <= Hero.currentDamage * (100 - near.Armor) / 100;
        bool hasTime = Array.TrueForAll(left, foe => UntilBlow(foe) > TimeFor(foe));
        bool isWarned = Array.Exists(left, foe => seen[foe] >= Reaction && (IsMelee(foe) || foe.animator.StateTag == "Slam"
            ? Away(foe) < Reach(foe) + Care && (Reach(foe) - Away(foe)) / Speed < UntilBlow(foe) : IsAimedAtHim(foe)));

        // A gunman who has shot wide is run down before his next shot.
        bool isOpen = !isWarned && !IsMelee(near) && (near.animator.StateName.StartsWith("Miss") || Away(near) < MathF.Min(Close, Reach(near) - TooDeep));
        if (isOpen && Away(near) > 6.5f) Approach(near);
        else if (isInReach && hasTime || isOpen)
        {
            Stop();
            Controls.Press(Attack);
        }
        else if (isWarned || GivesGround(near)) Leave(left);
        else if (!isInReach && (hasTime || !IsMelee(near) && Away(near) > near.movementController!.CloseAttackRange - 0.2f))
            Approach(near);
        else Stop();

        // With his last blow he only has to land it; otherwise he also has to get away from the others.
        float TimeFor(EnemyCharacterController foe)
        {
            if (isLast) return foe == near ? lands : swing;
            return swing + MathF.Max(0, Reach(foe) - Away(foe)) / Speed + Care;
        }
    }

    private void Approach(EnemyCharacterController foe)
    {
        if (IsFree(Hero.Position + Vector3.Normalize(foe.Position - Hero.Position) * Step)) game.Steer(foe.Position);
        else Stop();
    }

    /// <summary>Whoever already stands among stakes may go anywhere.</summary>
    private bool IsFree(Vector3 place) =>
        !Array.Exists(stakes, row => Vector3.Distance(row, place) < RoundStakes && Vector3.Distance(row, place) < Vector3.Distance(row, Hero.Position));

    private void Leave(EnemyCharacterController[] left)
    {
        if (left.Select(LeapOf).FirstOrDefault(static leap => leap != null) is { } leap)
        {
            game.Steer(Hero.Position + Euler.Direction(leap.area.Position with { Y = Hero.Position.Y }, Hero.Position) * Step);
            return;
        }
        if (Array.Find(left, foe => MarksALane(foe) || IsAimedAtHim(foe)) is { } runner)
            game.Steer(Hero.Position + runner.Object.Right * (Beside(runner) < 0 ? -1.3f : 1.3f));
        else BackOff(left);
    }

    private void BackOff(EnemyCharacterController[] left) => game.Steer(Enumerable.Range(0, 12)
        .Select(turn => Hero.Position + Vector3.Transform(Vector3.UnitZ, Euler.Of(turn * 30f)) * Step)
        .MaxBy(to => left.Min(foe => MathF.Min(Vector3.Distance(foe.Position, to) - Reach(foe), IsWindingUp(foe) ? 0.5f : 0.2f))
            - to.Length() * 0.01f - (IsFree(to) ? 0 : Step)));

    private static void Stop()
    {
        Controls.Tilt("Horizontal", 0);
        Controls.Tilt("Vertical", 0);
    }

    /// <summary>A long weapon is of use only while its foe is out of his own reach.</summary>
    private static bool GivesGround(EnemyCharacterController foe) =>
        Hero.currentWeaponRange is > LongWeapon and < 4 && IsMelee(foe) && !IsStriking(foe) && Away(foe) < Reach(foe) + 0.4f;

    private static float Away(EnemyCharacterController foe) => Vector3.Distance(foe.Position, Hero.Position);
    private static bool IsMelee(EnemyCharacterController foe) => foe.movementController!.CloseAttackRange < 3;
    private static bool IsWindingUp(EnemyCharacterController foe) => foe.animator.StateTag == "WindUp" || foe.animator.StateName == "Rear";
    private static bool IsStriking(EnemyCharacterController foe) =>
        foe.animator.StateTag is "Strike" or "Open" || foe.animator.StateName == "Special";
    private static bool MarksALane(EnemyCharacterController foe) => foe.animator.StateName == "Rear" && foe.Object.Get<SlamAttack>() is RushAttack or ThrowAttack;

    /// <summary>Under way.</summary>
    private static LeapAttack? LeapOf(EnemyCharacterController foe) => foe.animator.StateName == "Rear" ? foe.Object.Get<LeapAttack>() : null;

    /// <summary>The lane of a shot lies still, with him in it. Before that it would follow him.</summary>
    private static bool IsAimedAtHim(EnemyCharacterController foe) =>
        foe.movementController is { Shoots: true, HasAimed: true } gunman && gunman.Threatens(Hero);

    /// <summary>Metres to the right of the way that it faces.</summary>
    private static float Beside(EnemyCharacterController foe) => Vector3.Dot(Hero.Position - foe.Position, foe.Object.Right);

    /// <summary>Out of the way of somebody who runs it is a step aside.</summary>
    private static float Reach(EnemyCharacterController foe)
    {
        if (MarksALane(foe)) return Away(foe) + RushAttack.HalfWidth - MathF.Abs(Beside(foe));
        if (LeapOf(foe) is { } leap)
            return Away(foe) + leap.area.Object.Need<Collider>().Radius + 0.4f - Vector3.Distance(leap.area.Position with { Y = Hero.Position.Y }, Hero.Position);
        if (foe.animator.StateName == "Rear") return (foe.Object.Get<SlamAttack>()?.area.Object.Need<Collider>().Radius ?? 2.5f) + 0.4f;
        return foe.movementController!.CloseAttackRange + foe.movementController.Lunge;
    }

    private static float UntilBlow(EnemyCharacterController foe)
    {
        float left = (1 - foe.animator.Progress) * Seconds(foe, foe.animator.StateName), windUp = Seconds(foe, "WindUp1");
        if (IsWindingUp(foe)) return left;
        float way = MathF.Max(0, Away(foe) - foe.movementController!.CloseAttackRange) / foe.movementController.MovingSpeed;
        return (IsStriking(foe) ? MathF.Max(0, left) : 0) + way + windUp;
    }

    /// <summary>Only the rest after a blow that has landed is shorter in higher tiers.</summary>
    private static float Seconds(EnemyCharacterController foe, string state) =>
        foe.animator.Controller!.States.First(one => one.Name == state).Clip!.Seconds / (state.StartsWith("Strike") ? foe.HitAttackSpeed : 1);
}
