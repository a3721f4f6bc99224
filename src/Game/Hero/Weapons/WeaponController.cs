/*
 * Plays the sound and particles of a held weapon and shows its installed parts. One sound source
 * serves everything: Created prepares it, and later calls rely on that. OnHit answers a blow or a
 * shot according to typeWeaponAudio, and for streaming guns starts a loop that runs until OnRelax.
 * The source's own Loop flag is the only record that such a loop is on.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Core;

namespace Tavrel.Game.Hero;

public enum TypeWeaponAudio { none, streamingShoot, onceShoot, melee }

/// <summary>The sounds, sparks and screwed-on parts of a weapon in somebody's hand.</summary>
public sealed class WeaponController : Component, IWeapon
{
    /// <summary>The part that is shown while a modification is installed.</summary>
    [Serializable]
    public sealed record WeaponModificationSetting(WeaponModification WeaponMod, SceneObject WeaponModObject);

    public SoundSource? audioSource;
    public float volume = 0.5f;
    public TypeWeaponAudio typeWeaponAudio;
    public ParticleEmitter? shootEffectParticle, hitEffectParticle, streamingShoot_bulletTracer;
    public SoundClip? streamingShoot_Clip_Main, streamingShoot_Clip_Fade, onceShoot_Clip, melee_swing_Clip, melee_hit_Clip;
    public List<WeaponModificationSetting> WeaponModificationSettings = [];

    /// <summary>How it is turned to the camera on the workbench.</summary>
    public Vector3 weaponModificationTableCameraPosition;
    public Quaternion weaponModificationTableCameraRotation = Quaternion.Identity;

    /// <summary>The weapon's point, edge or muzzle.</summary>
    public SceneObject? Tip;
    public Impact Impact = Impact.Fists;

    /// <summary>
    /// A one-time clip that is still playing doesn't count, because its Loop is false.
    /// </summary>
    private bool IsFiring => audioSource is { Loop: true, IsPlaying: true };

    protected override void Created()
    {
        audioSource ??= Object.GetOrAdd<SoundSource>();
        audioSource.Loop = false;
        audioSource.PlaysOnStart = false;
        audioSource.Volume = volume;
        AudioSettings.Instance?.SetMixerSound(audioSource);
    }

    /// <summary>
    /// The argument matters only to melee weapons: a miss still gets the swing sound and
    /// hitEffectParticle, but not the hit clip.
    /// </summary>
    public void OnHit(bool enemyWasAttacked)
    {
        if (!IsActive) return;
        Object.GetInParent<BoneAttachment>()?.Settle();
        if (typeWeaponAudio == TypeWeaponAudio.melee)
        {
            if (melee_swing_Clip != null) PlayClipInAudioSource(melee_swing_Clip, false);
            if (enemyWasAttacked) audioSource!.PlayOnce(melee_hit_Clip);
            hitEffectParticle?.Play();
            return;
        }

        shootEffectParticle?.Play();
        if (typeWeaponAudio == TypeWeaponAudio.onceShoot) audioSource!.PlayOnce(onceShoot_Clip); // over the echo of the last one
        // While the loop runs, further shots stop here; otherwise each would start the clip from
        // its beginning.
        if (typeWeaponAudio != TypeWeaponAudio.streamingShoot || IsFiring) return;
        PlayClipInAudioSource(streamingShoot_Clip_Main, true);
        streamingShoot_bulletTracer?.Object.SetActive(true);
    }

    public void OnAim() { }

    /// <summary>An automatic gun falls silent.</summary>
    public void OnRelax()
    {
        // The fade takes the loop's place with Loop off, so a second call doesn't play it again.
        if (IsFiring) PlayClipInAudioSource(streamingShoot_Clip_Fade, false);
        streamingShoot_bulletTracer?.Object.SetActive(false);
    }

    /// <summary>
    /// Parts are only switched on here, never off; null counts as an empty list.
    /// </summary>
    public void EnableModificationVisuals(IReadOnlyList<WeaponModification>? activeModifications)
    {
        foreach (var kind in activeModifications ?? []) EnableModificationVisual(kind);
    }

    /// <summary>
    /// Shows the first setting that matches; a kind without one is passed over.
    /// </summary>
    public void EnableModificationVisual(WeaponModification kind) =>
        WeaponModificationSettings.Find(part => part.WeaponMod == kind)?.WeaponModObject.SetActive(true);

    public void PlayClipInAudioSource(SoundClip? clip, bool isLoop)
    {
        audioSource!.Volume = volume;
        audioSource.Clip = clip;
        audioSource.Loop = isLoop;
        audioSource.Play();
    }
}
