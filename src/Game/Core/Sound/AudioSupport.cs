namespace Tavrel.Game.Core;

/// <summary>The voice of a character: one of its sounds stands out, the others fade.</summary>
public sealed class AudioSupport : Component
{
    public List<SoundSource> sources = [];
    public SoundSource? lastActiveAudiosource;
    public SoundSource? attack, takeDamage;

    /// <summary>The share of the rest that is lost in each frame.</summary>
    public float stepFading = 0.4f;
    public SceneObject? parentAudioSource;

    public void PlaySound(SoundData sound) => Enabled = true;
    public void StopSound(SoundData sound) { }

    protected override void Started()
    {
        attack = Make();
        takeDamage = Make();
    }

    protected override void LateFrame()
    {
        if (!sources.Exists(source => source != null && source.IsPlaying))
        {
            Enabled = false;
            return;
        }
        foreach (var source in sources)
            if (source != null) source.Volume = source == lastActiveAudiosource ? 1 : source.Volume * (1 - stepFading);
    }

    private SoundSource Make()
    {
        var source = (parentAudioSource.OrNone() ?? Object).Add<SoundSource>(source => source.SpatialBlend = 1);
        sources.Add(source);
        return source;
    }
}
