/*
 * Moves the volume of a source between Quiet and Loud, one step a frame, as the player's collider
 * enters or leaves.
 */
namespace Tavrel.Game.Core;

/// <summary>Turns a sound up while the hero is in its volume, and down when he leaves.</summary>
public sealed class LavaPlay : Component
{
    private const float Quiet = 0.05f, Loud = 0.4f, Seconds = 3;

    private Routine? fade;

    public SoundSource audioSource = null!;

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag != "Player") return;
        audioSource.Volume = Quiet;
        Fade(1 / Seconds);
    }

    protected override void VolumeLeft(Collider other)
    {
        // The rate is fixed on leaving: from 0.4 it falls by about 0.13 a second and reaches 0.05
        // after some 2.6 seconds.
        if (other.Object.Tag == "Player") Fade(-audioSource.Volume / Seconds);
    }

    private void Fade(float rate)
    {
        // Two routines at once would pull the volume both ways.
        fade?.Stop();
        fade = StartRoutine(Run());

        IEnumerator<Wait> Run()
        {
            while (rate > 0 ? audioSource.Volume < Loud : audioSource.Volume > Quiet)
            {
                audioSource.Volume += rate * GameTime.Delta;
                yield return Wait.Frame;
            }
        }
    }
}
