/*
 * Holds at most one looping source, which exists only while the caller reports work and the hero
 * is in range. Nothing here runs by itself: CraftingEffect.Refresh calls SetActiveSound again and
 * again, and each call measures the distance anew.
 */
using Kestrin.General;
using Tavrel.Game.Core;

namespace Tavrel.Game.Crafting;

/// <summary>The sound of a bench at work, while the hero is near.</summary>
public sealed class AudioCraftingEffect : Component
{
    private SoundSource? _source;

    /// <summary>The square of the distance within which it plays.</summary>
    public float distanceSound = 144;
    public float volume = 1;
    public string clipResource = "";

    public bool IsPlaying => _source != null;

    public void SetActiveSound(bool active)
    {
        // Both sides are squares, so 144 means 12 units, and exactly 12 still plays. Without a
        // hero the distance is float.MaxValue, which ends the sound.
        if (!active || GetDistanceToPlayer() > distanceSound)
        {
            _source.OrNone()?.Object.Destroy();
            // Emptying the field lets a later call in range build a new source.
            _source = null;
        }
        else if (_source == null && Audio.Clip(clipResource) is { } clip)
        {
            _source = new SceneObject(nameof(AudioCraftingEffect), Object).Add<SoundSource>(source =>
            {
                source.Clip = clip;
                source.Volume = volume;
                source.Loop = true;
                source.SpatialBlend = 1;
                source.Near = 2;
                source.Far = 8;
            });
            (AudioSettings.Instance?.SetMixerSound(_source) ?? _source).Play();
        }
    }

    private float GetDistanceToPlayer() =>
        PlayerManager.instance?.currentPlayer.OrNone() is { } hero ? Vector3.DistanceSquared(hero.Position, Position) : float.MaxValue;
}
