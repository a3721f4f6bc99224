using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>
/// Jumps onto a round spot, and throws down whoever still stands there as it lands. The spot lies still from the moment in which it is shown; only the one
/// at somebody who has shot it comes after him until half-way, or he would walk out of it backwards.
/// </summary>
public sealed class LeapAttack : SlamAttack
{
    /// <summary>Seconds in the air, at the end of its clip.</summary>
    public const float Flight = 0.4f;

    /// <summary>So far it jumps, and so far behind the hero the middle of the spot lies: a step towards the enemy leads out of it soonest.</summary>
    private const float Farthest = 5.5f, BehindHim = 0.35f;

    /// <summary>The share of its clip until which the spot comes after whoever has shot.</summary>
    private const float AimsUntil = 0.5f;

    /// <summary>So far from the hero it comes down if he still stands there, and so many seconds before it strikes.</summary>
    private const float BesideHim = 0.8f, Before = 0.04f;

    /// <summary>From nearer than that it steps back first, as it crouches, at so many metres a second: one has to see it jump.</summary>
    private const float RunUp = 2.6f, StepsBack = 2.5f;

    private Vector3 place;
    private bool wasShot;

    /// <summary>A child that holds all that marks the spot, and the volume in which it hurts.</summary>
    public SceneObject Spot = null!;

    public LeapAttack() => SlamMaxDistance = Farthest;

    public override bool CanPerformAttack() => base.CanPerformAttack() && characterController.animator.StateTag is "Idle" or ""
        && PlayerMainCharacterController.Instance is { IsDown: false } hero
        && NavQuery.IsClear(Position, hero.Position, out _, characterController.navAgent.Areas);

    public override void PerformAttack()
    {
        base.PerformAttack();
        Aim(PlayerMainCharacterController.Instance!);
    }

    public override void Hurt(int damage, DamageType kind) => wasShot |= kind == DamageType.Shoot;

    /// <summary>Clip event: it has landed.</summary>
    public override void SlamPerformed()
    {
        if (!isPerforming) return;
        base.SlamPerformed();
        characterController.MovementController.Stop(); // a body that stands, and makes room for the hero
        if (PlayerMainCharacterController.Instance is not { IsDead: false, IsDown: false } hero) return;
        if (area.affectedCharacters.Contains(hero)) characterController.ThrowDown(hero);
        else
        {
            hero.HasDodged(characterController);
            characterController.SayDodged();
        }
    }

    protected override void Frame()
    {
        base.Frame();
        var arms = characterController.animator;
        if (!isPerforming || arms.StateTag != "Slam" || PlayerMainCharacterController.Instance is not { } hero) return;
        if (wasShot && arms.Progress < AimsUntil) Aim(hero);
        float left = arms.Length * (1 - arms.Progress);
        if (left < Flight) Fly(hero, left - Before);
        else if (Vector3.Distance(Position, hero.Position) < RunUp) Move(Object.Forward * (-StepsBack * GameTime.Delta));
        Spot.Position = place;
    }

    private void Aim(PlayerMainCharacterController hero)
    {
        var way = Euler.Direction(Position, hero.Position);
        Object.Yaw = Euler.Yaw(way);
        NavQuery.IsClear(hero.Position, hero.Position + way * BehindHim, out place);
        Spot.Position = place;
    }

    private void Fly(PlayerMainCharacterController hero, float left)
    {
        float room = BesideHim + characterController.navAgent.Length;
        var end = Vector3.Distance(hero.Position, place) < room ? hero.Position - Object.Forward * room : place;
        Move(((end - Position) with { Y = 0 }) * MathF.Min(1, GameTime.Delta / MathF.Max(left, GameTime.Delta)));
    }

    private void Move(Vector3 step)
    {
        characterController.navObstacle?.Enabled = false;
        characterController.navAgent.Enabled = true;
        characterController.navAgent.Move(step);
    }
}
