using Tavrel.Game.Hero;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>The root of a marked strike. It holds one shape for each kind of attack, all switched off.</summary>
public sealed class AttackPointSettings : Component
{
    /// <summary>The areas for one strike, two, four, and the line.</summary>
    public ShootAreaSettings[] shootAreaSettings = [];

    public void ShowAttackArea(int type)
    {
        if (type < 0 || type >= shootAreaSettings.Length) return;
        shootAreaSettings[type].Object.SetActive(true);
        shootAreaSettings[type].ShowEffects();
    }
}

/// <summary>A warning mark, and the explosion that follows it.</summary>
public sealed class ShootAreaSettings : Component
{
    public SceneObject Area = null!, Effect = null!;
    public SoundClip? sound;
    public float ExplosiveDelay = 1;

    public void ShowEffects()
    {
        Area.SetActive(true);
        After(ExplosiveDelay, () =>
        {
            Area.SetActive(false);
            if (sound != null) SoundSource.PlayAt(sound, Position);
            Effect.SetActive(true);
        });
    }
}

/// <summary>Hurts the hero once if he stands in its volume a moment after it is switched on.</summary>
public sealed class AttackDamage : Component
{
    private bool playerEnter;

    public int Damage = 30;
    public float ExplosiveDelay = 0.75f;

    protected override void SwitchedOn() => After(ExplosiveDelay, () =>
    {
        if (playerEnter) PlayerMainCharacterController.Instance?.HurtBy("Shell", Damage);
    });

    protected override void VolumeEntered(Collider other) => playerEnter |= other.Object.Tag == Traveller.Tag;

    protected override void VolumeLeft(Collider other) => playerEnter &= other.Object.Tag != Traveller.Tag;
}
