namespace Tavrel.Game.Core.Sound;

/// <summary>The player hears what the hero hears, but left and right are those of the picture.</summary>
public sealed class AudioListenerController : Component
{
    public static readonly Quaternion rotation = Turn.Of(315);

    private static readonly Only<SoundListener> only = new();

    public static SoundListener? listener
    {
        get => only.Value;
        set => only.Value = value;
    }

    public static void Init()
    {
        var ears = new SceneObject("AudioListener");
        Scenes.Keep(ears);
        ears.Add<AudioListenerController>();
        listener = ears.Add<SoundListener>();
    }

    protected override void Frame()
    {
        if (World.FindTagged("Player") is { } hero) (Object.Position, Object.Rotation) = (hero.Position, rotation);
    }
}
