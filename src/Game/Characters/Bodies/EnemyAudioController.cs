/*
 * Decides which of a fighter's sounds may start, by what is already playing, by chance and by the
 * time since the last cry of pain. Blows go through PlayBlow, spoken lines through Say, and the
 * rest have checks of their own. Created attaches the sounds to this object. PlayDie and Destroyed
 * both call FallSilent, which removes the sources of attack, run, pain, muttering and threat.
 */
using System.Diagnostics.CodeAnalysis;
using Tavrel.Game.Core;

namespace Tavrel.Game.Characters;

/// <summary>The voice of a fighter. Its last cry silences all else.</summary>
public sealed class EnemyAudioController : Component
{
    private const float SecondsBetweenCries = 3.5f, CryChance = 0.6f;

    private double timeLastTakeDamage;

    public DataSound? atackSound, atackSpecialSound, HeroSpottedSound, dieSound, runSound, takeDamageSound, JumpLandSound;
    public SoundClip? missAttackClip, missSpecialAttackClip;

    /// <summary>What it says to itself. Clips ask for it.</summary>
    public DataSound? mutterSound;

    /// <summary>What it says before it strikes. Clips ask for it.</summary>
    public DataSound? threatSound;

    /// <summary>
    /// True only while the dying sound plays, and false without one.
    /// </summary>
    private bool IsDying => dieSound is { isPlaying: true };

    public static bool CheckDataSound([NotNullWhen(true)] DataSound? sound) => sound?.clip != null;

    public static void DeleteSource(DataSound? sound)
    {
        if (sound is { WasSourceCreated: true }) sound.source.Destroy();
    }

    public void PlayAtack(bool wasAttack) => PlayBlow(atackSound, missAttackClip, wasAttack);
    public void PlaySpecialAtack(bool wasAttack) => PlayBlow(atackSpecialSound, missSpecialAttackClip, wasAttack);

    public void PlayHeroSpotted() => Say(HeroSpottedSound);
    public void Mutter() => Say(mutterSound);
    public void Threaten() => Say(threatSound);

    public void PlayRun()
    {
        // Steps stay silent once the HP in GameManager is below 1; without a GameManager that
        // check is passed.
        if (GameManager.Instance is { HP: < 1 } || !CheckDataSound(runSound) || runSound.isPlaying || IsDying) return;
        runSound.Play(runSound.clip);
    }

    public void PlayJumpLand()
    {
        if (JumpLandSound is { addedClips.Length: > 0 } && !IsDying) JumpLandSound.Play(Chance.Of(JumpLandSound.addedClips));
    }

    public void PlayTakeDamage()
    {
        if (!CheckDataSound(takeDamageSound) || takeDamageSound.isPlaying || atackSound is { isPlaying: true } || IsDying) return;
        // With a SoundChance of 0.5 a hit is heard in 30% of cases. A failed roll leaves the time
        // as it was, so the next hit may roll at once.
        if (GameTime.RealNow - timeLastTakeDamage < SecondsBetweenCries || Chance.Unit >= CryChance * takeDamageSound.SoundChance) return;
        takeDamageSound.PlayAny();
        timeLastTakeDamage = GameTime.RealNow;
    }

    public void PlayDie()
    {
        if (!CheckDataSound(dieSound)) return;
        FallSilent();
        dieSound.PlayAny();
        // The source outlives the clip by a second, so the cry isn't cut off.
        After(dieSound.clip!.Length + 1, () => DeleteSource(dieSound));
    }

    protected override void Created()
    {
        // Counts as a cry, so hits in the first 3.5 seconds stay mute.
        timeLastTakeDamage = GameTime.RealNow;
        foreach (var sound in (ReadOnlySpan<DataSound?>)
            [atackSound, atackSpecialSound, HeroSpottedSound, dieSound, runSound, takeDamageSound, JumpLandSound, mutterSound, threatSound])
            sound?.parent = Object;
    }

    protected override void Destroyed() => FallSilent();

    private void FallSilent()
    {
        // The dying sound is left out, since PlayDie plays it right after this and removes it by
        // its own timer.
        foreach (var sound in (ReadOnlySpan<DataSound?>)[atackSound, runSound, takeDamageSound, mutterSound, threatSound]) DeleteSource(sound);
    }

    private void Say(DataSound? sound)
    {
        if (CheckDataSound(sound) && !sound.isPlaying && Chance.Unit <= sound.SoundChance) sound.Play(sound.clip);
    }

    /// <summary>A blow that lands is all its clips at once.</summary>
    private void PlayBlow(DataSound? sound, SoundClip? miss, bool lands)
    {
        // The main clip is required even for a miss, which plays only the other clip.
        if (!CheckDataSound(sound) || IsDying) return;
        runSound?.Stop();
        sound.Play(lands ? sound.clip : miss);
        if (lands) foreach (var layer in sound.addedClips) sound.Play(layer);
    }
}
