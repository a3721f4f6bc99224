/*
 * Keeps the sources that Follow adds as they begin to sound; EndOfFrame refreshes their outputs
 * and drops those that no longer play.
 */
namespace Tavrel.Engine.Sound;

/// <summary>Tells the <see cref="Mixer"/> each frame where the listener and the sounding sources are.</summary>
public sealed class SoundSystem : WorldSystem
{
    private readonly List<SoundSource> sounding = [];

    public Mixer Mixer { get; } = new();

    internal void Follow(SoundSource source)
    {
        // A source that plays again while listed is not added twice.
        if (Mixer.IsHeard && !sounding.Contains(source)) sounding.Add(source);
    }

    protected internal override void EndOfFrame()
    {
        if (!Mixer.IsHeard) return;
        if (World.Find<SoundListener>() is { } listener) Mixer.Listen(listener.Position, listener.Object.Right);
        Mixer.Enter(World.Find<EchoingPlace>()?.Echo ?? default);
        // Backwards, since RemoveAt shifts only later entries, which have had their turn.
        for (int i = sounding.Count - 1; i >= 0; i--)
            if (sounding[i].IsPlaying) sounding[i].TellMixer();
            else sounding.RemoveAt(i);
    }
}
