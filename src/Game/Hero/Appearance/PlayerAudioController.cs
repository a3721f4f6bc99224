/*
 * Plays the hero's own sounds through one source and leaves his footprints. The handlers pick a
 * clip and pass it to PlayDataSound, which does nothing while the clip or the source is missing.
 * Cries and steps each keep the real time of the last one let through, so neither holds back the
 * other.
 */
using Tavrel.Game.Characters;
using Tavrel.Game.Core;

namespace Tavrel.Game.Hero;

public sealed record DataClipSound(SoundClip? clip, float volume = 1);

/// <summary>What is heard of the hero himself: fists, pain and steps. Steps also leave prints.</summary>
public sealed class PlayerAudioController : Component
{
    public enum TypeFoot { left, right }
    public enum TypePosition { squat, fullLenght }

    private PlayerMovementController? playerMovement;
    /// <summary>
    /// Negative infinity makes the first gap infinite, so the first step and cry always pass.
    /// </summary>
    private double lastStep = double.NegativeInfinity, lastCry = double.NegativeInfinity;
    private int _indexSound;

    public SoundSource? _audioSource;
    public DataClipSound? soundFistAttack, soundSwingAttack, soundTakeDamage, soundCockingWeapon;
    public float minTimeBetweenSteps = 0.2f, minTimeBetweenCries = 0.3f;

    /// <summary>Played in turn.</summary>
    public IReadOnlyList<DataClipSound> soundSteps = [];

    protected override void Started()
    {
        // A source that is already set wins over the hero's shared one.
        _audioSource ??= Object.Get<PlayerMainCharacterController>()?.PlayerAudioSource;
        playerMovement = Object.Get<PlayerMovementController>();
    }

    public void PlayDataSound(DataClipSound? sound, float scaleVolume = 1)
    {
        if (sound?.clip != null && _audioSource != null) _audioSource.PlayOnce(sound.clip, sound.volume * scaleVolume);
    }

    public void OnHandAttack(bool wasEnemyAttacked) => PlayDataSound(wasEnemyAttacked ? soundFistAttack : soundSwingAttack);

    /// <summary>In a crowd the blows come faster than a mouth can cry out.</summary>
    public void OnTakeDamage()
    {
        if (GameTime.RealNow - lastCry < minTimeBetweenCries) return;
        lastCry = GameTime.RealNow;
        PlayDataSound(soundTakeDamage);
    }

    // ---- Events of his clips ----

    public void OnDoFistAttack() => PlayDataSound(soundFistAttack);

    public void OnDoSwingAttack() => PlayDataSound(soundSwingAttack);

    public void OnCockingWeapon()
    {
        if (GameManager.GetCurrentLocationName(true) > LocationName.GlobalMap) PlayDataSound(soundCockingWeapon);
    }

    /// <param name="i">1 and 2 are left and right upright, 3 and 4 crouched.</param>
    public void OnStepFootTemp(int i)
    {
        // 3 is odd and above 2, so it is a crouched left step; numbers outside 1 to 4 are ignored.
        if (i is >= 1 and <= 4) OnStepFoot(i % 2 == 1 ? TypeFoot.left : TypeFoot.right, i > 2 ? TypePosition.squat : TypePosition.fullLenght);
    }

    public void OnStepFoot(TypeFoot foot, TypePosition position)
    {
        // Also returns while playerMovement is null, so no step counts before Started.
        if (playerMovement is not { State: BaseMovementController.CharacterState.Moving or BaseMovementController.CharacterState.Sneaking }) return;
        // Both feet share this gap, and a step refused here leaves no print either.
        if (GameTime.RealNow - lastStep < minTimeBetweenSteps) return;
        lastStep = GameTime.RealNow;

        if (soundSteps.Count > 0)
        {
            // Advances before playing: three clips sound as 1, 2, 0. The remainder also keeps the
            // index valid if a shorter list is assigned.
            _indexSound = (_indexSound + 1) % soundSteps.Count;
            PlayDataSound(soundSteps[_indexSound], position == TypePosition.squat ? 0.5f : 1);
        }
        // Reached even without step sounds, so prints don't depend on them.
        var body = PlayerMainCharacterController.Instance?.currentBodyController.OrNone();
        if ((foot == TypeFoot.left ? body?.FootstepL : body?.FootstepR) is { } print)
            print.Emit(1, print.Position with { Y = Position.Y + 0.01f }, Object.Yaw);
    }
}
