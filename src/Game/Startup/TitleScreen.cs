using Tavrel.Game.Core;

namespace Tavrel.Game.Startup;

/// <summary>The picture and the music behind all steps of the start. The first one stays until the loading screen is there.</summary>
public sealed class TitleScreen : Component
{
    private const float SecondsOfFading = 1.2f;

    private static readonly InstanceHolder<TitleScreen> only = new();

    public SoundSource? music;

    protected override void Created() => only.Keep(this);

    protected override void Started() => AudioSettings.SetOutputMixerMusic(music)?.Play();

    protected override void Frame()
    {
        if (!Scenes.IsLoaded("IntermediateScene")) return;
        Object.Get<Canvas>()?.Enabled = false;
        if (music == null || (music.Volume -= GameTime.RealDelta / SecondsOfFading) <= 0) Object.Destroy();
    }
}
