using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>What a gun on a mount has, whomever it shoots at.</summary>
public abstract class GunController : RememberedDeviceController
{
    public SceneObject TurretHead = null!;

    /// <summary>The muzzle.</summary>
    public SceneObject ShootEffectPosition = null!;

    /// <summary>A template.</summary>
    public SceneObject? TurretShootEffect;
    public SoundSource? TurretAudioSource;
    public SoundClip? TurretShootSound, TurretDeadSound;

    /// <summary>Shown over the wreck.</summary>
    public SceneObject? TurretDeadParticles;

    /// <summary>A template: what is seen at the moment in which it breaks.</summary>
    public SceneObject? TurretDeadBurst;
    public int TurretDamage = 6;

    /// <summary>A shot is in progress.</summary>
    public bool isShooting { get; protected set; }

    public override void Die()
    {
        if (isBroken) return;
        Breaking();
        TurretAudioSource?.PlayOnce(TurretDeadSound);
        TurretDeadBurst?.Copy(Object);
    }

    protected override void Started()
    {
        base.Started();
        if (TurretAudioSource != null) AudioSettings.Instance?.SetMixerSound(TurretAudioSource);
    }

    protected override void Breaking()
    {
        base.Breaking();
        Object.Tag = SceneObject.Untagged;
        Object.Get<MapMarker>()?.hide();
        animator?.SetTrigger("Dead");
        TurretDeadParticles?.SetActive(true);
    }

    /// <summary>Turns the gun on its mount, and neither up nor down.</summary>
    protected void Aim(Vector3 target) => TurretHead.Yaw = Euler.Yaw(target - TurretHead.Position);

    protected SceneObject? Flash()
    {
        TurretAudioSource?.PlayOnce(TurretShootSound);
        return TurretShootEffect?.Copy(ShootEffectPosition);
    }
}
