using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>Keeps an enemy lying or sitting until the hero enters its volume or hurts it, and hands it back to itself when it has stood up.</summary>
public sealed class EnemyStandUpController : Component
{
    private const float ShownFrom = 8;

    private BaseCharacterController? controller;
    private int health;

    /// <summary>Poses the enemy, which is on its object or below it. Its clip for "StandUp" ends with <see cref="OnStand"/>.</summary>
    public Animator StandUpAnimator = null!;
    public bool used;

    /// <summary>The ground on which it gets up. A hero who walks low sees it, though it gets up for him as well.</summary>
    public SceneObject? ground;

    public void OnStand()
    {
        StandUpAnimator.Enabled = false;
        if (controller == null || controller.IsDead) return;
        SetAwake(true);
        controller.Object.Get<MapMarker>()?.show();
    }

    protected override void Started()
    {
        controller = StandUpAnimator.Object.GetInChildren<BaseCharacterController>();
        if (controller == null) return;
        SetAwake(false);
        controller.Object.Get<MapMarker>()?.hide();
    }

    protected override void Frame()
    {
        // An enemy that was killed on an earlier visit has removed itself at its start.
        if (controller == null) Object.Destroy();
        else if (controller.IsDead)
        {
            StandUpAnimator.Enabled = false;
            ground?.SetActive(false);
        }
        else if (controller.MovementController is { Enabled: false } legs && PlayerMainCharacterController.Instance is { } hero)
        {
            legs.distanceToPlayer = Vector3.Distance(controller.Position, hero.Position);
            ground?.SetActive(!used && hero.IsSneaking && legs.distanceToPlayer < ShownFrom);
        }
    }

    protected override void LateFrame()
    {
        if (controller == null || controller.IsDead) return;
        if (!used && controller.Health < health) StandUp();
        health = controller.Health;
    }

    protected override void VolumeEntered(Collider other)
    {
        if (used || controller == null || controller.IsDead || other.Object.Get<PlayerMainCharacterController>() is not { } hero) return;
        if (hero.IsSneaking && IsNearOnFoot(hero)) FloatingTextController.CreateFloatingText(Translations.Format("Fight/WokeUp"), controller.Object);
        StandUp();
    }

    /// <summary>Whoever has to walk round something comes too late to strike first.</summary>
    private bool IsNearOnFoot(PlayerMainCharacterController hero)
    {
        const float Detour = 1;
        return NavQuery.Distance(hero.Position, controller!.Position) < Vector3.Distance(hero.Position, controller.Position) + Detour;
    }

    private void StandUp()
    {
        used = true;
        StandUpAnimator.SetTrigger("StandUp");
    }

    private void SetAwake(bool isAwake)
    {
        controller!.MovementController.Enabled = isAwake;
        controller.animator.Enabled = isAwake;
        controller.GetResourceController?.Enabled = isAwake;
        controller.Object.Get<Creature>()?.PosedBy = isAwake ? null : StandUpAnimator;
    }
}
