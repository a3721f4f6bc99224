/*
 * Copies the volume of the current music to the surf sources in each frame, until that music is at
 * full volume.
 */
namespace Tavrel.Game.Core;

/// <summary>The surf of a scene comes in together with its music.</summary>
public sealed class SeaMusicManager : Component
{
    public SoundSource?[] seaPoints = [];

    protected override void Created()
    {
        foreach (var point in seaPoints) AudioSettings.SetOutputMixerMusic(point);
    }

    protected override void Frame()
    {
        float? volume = BackgroundMusicManager.Instance?.currentMusic?.CurrentVolume;
        foreach (var point in seaPoints)
            if (volume is { } now && point != null) point.Volume = now;
        // Without any music there is nothing to follow, so it switches itself off then too.
        if (volume is null or > 0.999f) Enabled = false;
    }
}
